import { Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight } from '#poker/core/responsive'
import RitBannerAnimation from '#poker/customer_build_config/animations/RitBannerAnimation.json'
import { responsiveSheet } from '#shared/responsiveSheet'
import { CustomLottie } from '#shared/views/CustomLottie'
import { overTime, useTimeline } from '#shared/views/useTimeline'
import { boardSize } from '../layout/boardGeometry'

/** Milliseconds from the moment when the hand is run twice. */
const RISES = [200, 600] as const
const SINKS = [2700, 3100] as const

/** Rises out of the pot label, says that the hand is run twice, and sinks back. */
export function RITComponent() {
  const time = useTimeline({ length: SINKS[1], still: RISES[1] })
  const between = (hidden: number, shown: number) =>
    overTime(time, [
      [RISES[0], hidden],
      [RISES[1], shown],
      [SINKS[0], shown],
      [SINKS[1], hidden],
    ])
  const rise = -boardSize().height * 0.08
  return (
    <AnimatedView
      style={[
        BannerStyle.box,
        { opacity: between(0, 1), transform: [{ translateY: between(0, rise) }, { scale: between(0, 1) }] },
      ]}
    >
      <CustomLottie lottieFile={RitBannerAnimation} loop>
        <Text style={BannerStyle.text}>Run It Twice</Text>
      </CustomLottie>
    </AnimatedView>
  )
}

const BannerStyle = responsiveSheet(() => ({
  box: { position: 'absolute', width: '78%', height: ResponsiveHeight(0.031, 0.031) } as const,
  text: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: Math.ceil(ResponsiveFontSize(8.3)),
    color: ColorPalettesProvider.game.board.pot_chip_rit,
    textAlign: 'center',
  } as const,
}))
