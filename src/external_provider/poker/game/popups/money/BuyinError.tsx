import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

const SHOWN_MS = 4000

type BuyinErrorProps = {
  /** Number of failed attempts. Each new one shows the error again, and 0 hides it. */
  failedAttempts: number
  errorUpdate: () => void
}

/** The error for an amount outside the range. It is placed above its parent, so that nothing moves when it appears. */
export function BuyinError({ failedAttempts, errorUpdate }: BuyinErrorProps) {
  const hide = useEffectEvent(errorUpdate)
  useEffect(() => {
    if (!failedAttempts) return
    const timer = setTimeout(() => hide(), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [failedAttempts])
  if (!failedAttempts) return null
  return (
    <View style={styles.position}>
      <Text role="alert" style={styles.text}>
        Invalid Amount: too low or too high.
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  position: { position: 'absolute', bottom: '100%', width: '100%', marginBottom: 4, alignItems: 'center' },
  text: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: 12,
    color: ColorPalettesProvider.popups.text_colors.error_text,
  },
})
