import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { popupTexts } from '#poker/services/tell'
import { PopupText } from '../../popups/PopupText'

const PATIENCE_MS = 15000

/** Stands where an answer of the server will show. One that does not come is told, and frees the other buttons. */
export function AnswerWait() {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const patience = setTimeout(() => {
      MultiClickHandler.getInstance().disable()
      setLate(true)
    }, PATIENCE_MS)
    return () => clearTimeout(patience)
  }, [])
  return (
    <View style={styles.place}>
      {isLate ? (
        <PopupText colour="secondary">{popupTexts().server_error_txt}</PopupText>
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
  place: { flex: 1, width: '100%', padding: 24, alignItems: 'center', justifyContent: 'center' },
})
