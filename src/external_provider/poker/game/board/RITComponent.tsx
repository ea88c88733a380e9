import { Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import RitBannerAnimation from '#poker/customer_build_config/animations/RitBannerAnimation.json'
import { responsiveSheet } from '#shared/responsiveSheet'
import { CustomLottie } from '#shared/views/CustomLottie'
import { overTime, useTimeline } from '#shared/views/useTimeline'
import { boardSize } from '../layout/boardGeometry'
import { u } from '../layout/sideways'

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
  return (
    <AnimatedView
      style={[
        styleOf(BannerStyle, 'box'),
        {
          opacity: between(0, 1),
          transform: [{ translateY: between(0, styleOf(BannerStyle, 'rise')) }, { scale: between(0, 1) }],
        },
      ]}
    >
      <CustomLottie lottieFile={RitBannerAnimation} loop>
        <Text style={styleOf(BannerStyle, 'text')}>Run It Twice</Text>
      </CustomLottie>
    </AnimatedView>
  )
}

const BannerStyle = responsiveSheet(() => {
  const text = {
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettesProvider.game.board.pot_chip_rit,
    textAlign: 'center',
  } as const
  return {
    p_rise: -boardSize().height * 0.08,
    l_rise: -u(19),
    p_box: { position: 'absolute', width: '78%', height: ResponsiveHeight(0, 0.031) } as const,
    l_box: { position: 'absolute', width: u(122), height: u(18) } as const,
    p_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(8.3)) },
    l_text: { ...text, fontSize: u(12) },
  }
})
