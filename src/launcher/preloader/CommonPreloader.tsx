import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { APPVERSION_CHECK } from '../core/LauncherFontSizes'
import { fontSizeOf } from '../core/responsive'
import { styleOf } from '../core/styleOf'
import { CustomProgressBar } from '../widgets/CustomProgressBar'

export type CommonPreloaderProps = {
  news: string
  appStatusProgress: number
  onProgressCompleted: () => void
  children?: ReactNode
}

/** Milliseconds of the bar's way to its next mark: the start waits for it. */
const STEP = 100

/** The start as the player sees it: what happens, and how far it is. */
export const CommonPreloader = ({ news, appStatusProgress, onProgressCompleted, children }: CommonPreloaderProps) => (
  <View style={styles.container}>
    <View style={styleOf(styles, 'progressContainer')}>
      <Text selectable={false} style={[styles.appcheckText, { fontSize: fontSizeOf(APPVERSION_CHECK.APPVERSION_txt) }]}>
        {news}
      </Text>
      <CustomProgressBar duration={STEP} progress={appStatusProgress} invokeCallAction={onProgressCompleted} />
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  container: { ...StyleSheet.absoluteFill, alignItems: 'center' },
  p_progressContainer: {
    position: 'absolute',
    bottom: '2%',
    width: '60%',
    minHeight: '6%',
    gap: 4,
    alignItems: 'center',
    justifyContent: 'space-around',
  },
  /** Below the logo, beside the picture's moon. */
  d_progressContainer: {
    position: 'absolute',
    left: '67%',
    top: '42%',
    width: '28%',
    gap: 16,
  },
  appcheckText: {
    width: '100%',
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
})
