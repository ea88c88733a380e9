import { Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import RitBannerAnimation from '#poker/customer_build_config/animations/RitBannerAnimation.json'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { CustomLottie } from '#shared/views/CustomLottie'
import { interpolateOverTime, useTimeline } from '#shared/views/useTimeline'
import { getBoardSize } from '../layout/boardGeometry'
import { scaleSize } from '../layout/landscapeSizes'

/** Start and end of each movement of the banner, in ms after it is mounted. */
const SLIDE_OUT_TIMES_MS = [200, 600] as const
const SLIDE_BACK_TIMES_MS = [2700, 3100] as const

/** A "Run It Twice" banner that slides out of the pot label and back into it. */
export function RITComponent() {
  const time = useTimeline({ length: SLIDE_BACK_TIMES_MS[1], stillFrameMs: SLIDE_OUT_TIMES_MS[1] })
  const interpolate = (hiddenValue: number, shownValue: number) =>
    interpolateOverTime(time, [
      [SLIDE_OUT_TIMES_MS[0], hiddenValue],
      [SLIDE_OUT_TIMES_MS[1], shownValue],
      [SLIDE_BACK_TIMES_MS[0], shownValue],
      [SLIDE_BACK_TIMES_MS[1], hiddenValue],
    ])
  const offset = getLayoutStyle(BannerStyle, 'offset')
  return (
    <AnimatedView
      style={[
        getLayoutStyle(BannerStyle, 'box'),
        {
          opacity: interpolate(0, 1),
          transform: [
            { translateX: interpolate(0, offset.x) },
            { translateY: interpolate(0, offset.y) },
            { scale: interpolate(0, 1) },
          ],
        },
      ]}
    >
      <CustomLottie lottieFile={RitBannerAnimation} loop>
        <Text style={getLayoutStyle(BannerStyle, 'text')}>Run It Twice</Text>
      </CustomLottie>
    </AnimatedView>
  )
}

const BannerStyle = createResponsiveSheet(() => {
  const text = {
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettesProvider.game.board.pot_chip_rit,
    textAlign: 'center',
  } as const
  return {
    /** Offset of the banner from the pot label. */
    p_offset: { x: 0, y: -getBoardSize().height * 0.08 },
    l_offset: { x: 0, y: -scaleSize(19) },
    // On desktop, the banner moves sideways, because there is room beside the pot.
    d_offset: { x: -getBoardSize().width * 0.12972973, y: 0 },
    p_box: { position: 'absolute', width: '78%', height: ResponsiveHeight(0, 0.031) } as const,
    l_box: { position: 'absolute', width: scaleSize(122), height: scaleSize(18) } as const,
    d_box: { position: 'absolute', width: '40%', height: ResponsiveHeight(0.04, 0) } as const,
    p_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(8.3)) },
    d_text: { ...text, fontSize: Math.ceil(ResponsiveFontSize(16.05)) },
    l_text: { ...text, fontSize: scaleSize(12) },
  }
})
