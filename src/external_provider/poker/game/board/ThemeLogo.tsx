import { AnimatedView } from '#platform/animatedView'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import watermark from '#poker/customer_build_config/assets/images/game/logo_watermark.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useRoomForSecondBoard } from '../chips/useRoomForSecondBoard'
import { BoardStyle } from '../layout/BoardStyle'

/** It gives way to a second board, for then the pots lie in its place. */
export function ThemeLogo({ table }: { table: GameDataService }) {
  const opacity = useRoomForSecondBoard(table, 1).interpolate({ inputRange: [0, 1], outputRange: [1, 0] })
  return (
    <AnimatedView style={[styleOf(BoardStyle, 'logo_container'), { pointerEvents: 'none', opacity }]}>
      <CustomImageRender defaultImage={watermark} style={styleOf(BoardStyle, 'logo_image')} />
    </AnimatedView>
  )
}
