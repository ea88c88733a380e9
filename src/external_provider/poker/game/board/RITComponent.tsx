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
  const way = styleOf(BannerStyle, 'way')
  return (
    <AnimatedView
      style={[
        styleOf(BannerStyle, 'box'),
        {
          opacity: between(0, 1),
          transform: [{ translateX: between(0, way.x) }, { translateY: between(0, way.y) }, { scale: between(0, 1) }],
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
    p_way: { x: 0, y: -boardSize().height * 0.08 },
    l_way: { x: 0, y: -u(19) },
    // At a desk there is room beside the pot.
    d_way: { x: -boardSize().width * 0.12972973, y: 0 },
    p_box: { position: 'absolute', width: '78%', height: ResponsiveHeight(0, 0.031) } as const,
    l_box: { position: 'absolute', width: u(122), height: u(18) } as const,
    d_box: { position: 'absolute', width: '40%', height: ResponsiveHeight(0.04, 0) } as const,
    p_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(8.3)) },
    d_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(16.05)) },
    l_text: { ...text, fontSize: u(12) },
  }
})
