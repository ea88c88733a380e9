import { AnimatedView } from '#platform/animatedView'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import watermark from '#poker/customer_build_config/assets/images/game/logo_watermark.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useSecondBoardShift } from '../chips/useSecondBoardShift'
import { BoardStyle } from '../layout/BoardStyle'

/** The logo on the felt. It fades out when there is a second board, because cards or pots then take its place. */
export function ThemeLogo({ table }: { table: GameDataService }) {
  const opacity = useSecondBoardShift(table, 1).interpolate({ inputRange: [0, 1], outputRange: [1, 0] })
  return (
    <AnimatedView style={[getLayoutStyle(BoardStyle, 'logo_container'), { pointerEvents: 'none', opacity }]}>
      <CustomImageRender defaultImage={watermark} style={getLayoutStyle(BoardStyle, 'logo_image')} />
    </AnimatedView>
  )
}
