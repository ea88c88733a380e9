import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { getPopupTranslations } from '#poker/services/uiEvents'
import { PopupText } from '../../popups/PopupText'

const RESPONSE_TIMEOUT_MS = 15000

/**
 * A loading indicator that is shown until the server responds. After `RESPONSE_TIMEOUT_MS`, it shows an error and
 * enables the other buttons again.
 */
export function ResponseLoader() {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timeout = setTimeout(() => {
      MultiClickHandler.getInstance().disable()
      setLate(true)
    }, RESPONSE_TIMEOUT_MS)
    return () => clearTimeout(timeout)
  }, [])
  return (
    <View style={styles.box}>
      {isLate ? (
        <PopupText colour="secondary">{getPopupTranslations().server_error_txt}</PopupText>
      ) : (
        <ActivityIndicator
          accessibilityLabel="Loading"
          size="large"
          color={ColorPalettesProvider.popups.text_colors.primary_text}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { flex: 1, width: '100%', padding: 24, alignItems: 'center', justifyContent: 'center' },
})
