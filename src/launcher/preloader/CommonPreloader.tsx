import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { APPVERSION_CHECK } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomProgressBar } from '../widgets/CustomProgressBar'

export type CommonPreloaderProps = {
  statusText: string
  appStatusProgress: number
  onProgressCompleted: () => void
  children?: ReactNode
}

/** Duration of each progress bar animation. It is short, because the start-up waits for it. */
const PROGRESS_ANIMATION_MS = 100

/** Shows the current step of the start-up and its progress. */
export const CommonPreloader = ({
  statusText,
  appStatusProgress,
  onProgressCompleted,
  children,
}: CommonPreloaderProps) => (
  <View style={styles.container}>
    <View style={getLayoutStyle(styles, 'progressContainer')}>
      <Text
        selectable={false}
        style={[styles.appcheckText, { fontSize: getFontSize(APPVERSION_CHECK.APPVERSION_txt) }]}
      >
        {statusText}
      </Text>
      <CustomProgressBar
        duration={PROGRESS_ANIMATION_MS}
        progress={appStatusProgress}
        invokeCallAction={onProgressCompleted}
      />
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
  /** On desktop, the progress bar is below the logo, next to the moon in the background image. */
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
