import { type Animated, type StyleProp, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import chip from '#poker/customer_build_config/assets/images/game/chip.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { responsiveSheet } from '#shared/responsiveSheet'
import { u } from '../layout/sideways'
import { chipText } from './amountText'
import { CustomDecimalHandler } from './CustomDecimalHandler'
import { useMoney } from './useMoney'

type Motion = StyleProp<Animated.WithAnimatedObject<ViewStyle>>

type ChipProps = {
  table: GameDataService
  amount: number
  /** What moves the plate with the amount, and the chip on it. */
  plateMotion?: Motion
  iconMotion?: Motion
}

/** A chip at the left end of a plate with its amount; together they fill their place. */
export function Chip({ table, amount, plateMotion, iconMotion }: ChipProps) {
  return (
    <>
      <AnimatedView style={[ChipStyle.plate, plateMotion]}>
        <CustomDecimalHandler
          value={chipText(amount, useMoney(table))}
          style={styleOf(ChipStyle, 'amount')}
          containerStyle={ChipStyle.amountPlace}
        />
      </AnimatedView>
      <ChipIcon motion={iconMotion} />
    </>
  )
}

export const ChipIcon = ({ motion }: { motion?: Motion }) => (
  <AnimatedView style={[ChipStyle.icon, motion]}>
    <CustomImageRender defaultImage={chip} />
  </AnimatedView>
)

const ChipStyle = responsiveSheet(() => {
  const { chipIconWidth = 0, chipValuePadding = 0 } = StaticKey.PLAYER_CHIP_CONSTANTS
  const text = { fontFamily: CUSTOM_FONT.bold, color: ColorPalettesProvider.game.text_colors.primary_text }
  return {
    plate: {
      position: 'absolute',
      width: '100%',
      height: '100%',
      overflow: 'hidden',
      paddingLeft: chipIconWidth + chipValuePadding,
      paddingRight: chipValuePadding,
      backgroundColor: ColorPalettesProvider.common.shadow_colors.shadow_80,
      borderRadius: chipIconWidth,
    },
    amountPlace: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
    p_amount: { ...text, fontSize: Math.ceil(ResponsiveFontSize(6.23)) },
    l_amount: { ...text, fontSize: u(11) },
    d_amount: { ...text, fontSize: ResponsiveFontSize(12) },
    // As high as its place allows: the picture is round.
    icon: { position: 'absolute', left: 0, width: chipIconWidth, height: '100%' },
  } satisfies Record<string, ViewStyle | object>
})
