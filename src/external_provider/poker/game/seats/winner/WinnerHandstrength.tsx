import { memo } from 'react'
import { Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import RitBannerAnimation from '#poker/customer_build_config/animations/RitBannerAnimation.json'
import type { WinningHandStrength } from '#poker/services/table/board/playerModel'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useEvent } from '#shared/useEvent'
import { CustomLottie } from '#shared/views/CustomLottie'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'
import { useWinnerDisplay } from './useWinnerDisplay'

/** The name of the winning hand, shown below the winner. */
export const WinnerHandstrength = memo(function WinnerHandstrength({ table, seatIndex, isOwn }: SeatProps) {
  const { handleResults, result, progress } = useWinnerDisplay<WinningHandStrength>(table)
  useEvent(table, `${PokerEventNames.WINNING_HAND_STRENGTH_UPDATE}_${seatIndex}`, handleResults)
  if (!result) return null
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-20, 0] })
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.2, 1] })
  return (
    <AnimatedView
      style={[
        getSeatPartStyle(isOwn, 'handName'),
        { pointerEvents: 'none', zIndex: 13, transform: [{ translateY }, { scale }] },
      ]}
    >
      <CustomLottie lottieFile={RitBannerAnimation} loop>
        <Text numberOfLines={1} style={NameStyle.text}>
          {result.handStrength}
        </Text>
      </CustomLottie>
    </AnimatedView>
  )
})

const NameStyle = createResponsiveSheet(() => ({
  text: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getSeatFontSize({ p: 6.985220496, l: 11 }),
    color: ColorPalettesProvider.popups.text_colors.primary_text,
  },
}))
