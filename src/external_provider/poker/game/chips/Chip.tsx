import { type Animated, type StyleProp, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import chip from '#poker/customer_build_config/assets/images/game/chip.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { scaleSize } from '../layout/landscapeSizes'
import { formatChipLabel } from './formatAmount'
import { CustomDecimalHandler } from './CustomDecimalHandler'
import { useMoneyFormat } from './useMoneyFormat'

type Motion = StyleProp<Animated.WithAnimatedObject<ViewStyle>>

type ChipProps = {
  table: GameDataService
  amount: number
  /** Animated styles of the amount label and of the chip icon on it. */
  labelMotion?: Motion
  iconMotion?: Motion
}

/** An amount label with a chip icon at its left end. Fills its parent. */
export function Chip({ table, amount, labelMotion, iconMotion }: ChipProps) {
  return (
    <>
      <AnimatedView style={[ChipStyle.label, labelMotion]}>
        <CustomDecimalHandler
          value={formatChipLabel(amount, useMoneyFormat(table))}
          style={getLayoutStyle(ChipStyle, 'amount')}
          containerStyle={ChipStyle.amountBox}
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

const ChipStyle = createResponsiveSheet(() => {
  const { chipIconWidth = 0, chipValuePadding = 0 } = StaticKey.PLAYER_CHIP_CONSTANTS
  const text = { fontFamily: CUSTOM_FONT.bold, color: ColorPalettesProvider.game.text_colors.primary_text }
  return {
    label: {
      position: 'absolute',
      width: '100%',
      height: '100%',
      overflow: 'hidden',
      paddingLeft: chipIconWidth + chipValuePadding,
      paddingRight: chipValuePadding,
      backgroundColor: ColorPalettesProvider.common.shadow_colors.shadow_80,
      borderRadius: chipIconWidth,
    },
    amountBox: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
    p_amount: { ...text, fontSize: Math.ceil(ResponsiveFontSize(6.23)) },
    l_amount: { ...text, fontSize: scaleSize(11) },
    d_amount: { ...text, fontSize: ResponsiveFontSize(12) },
    // The image keeps its aspect ratio, so the full height doesn't stretch it.
    icon: { position: 'absolute', left: 0, width: chipIconWidth, height: '100%' },
  } satisfies Record<string, ViewStyle | object>
})
