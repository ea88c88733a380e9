import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { navigateToLobby } from '#poker/services/table/openTables/navigation'
import { hideLoader } from '#poker/services/uiEvents'

const { common, popups } = ColorPalettesProvider

/**
 * Replaces a screen that has crashed, such as a table or a tournament. A button leads back to the lobby, and the tables
 * stay open.
 */
export function ErrorScreen() {
  // The crashed screen can no longer hide the loader, so hide it here.
  useEffect(() => void hideLoader(), [])
  const { backToLobby } = StaticKey.LOCALE_DATA.gameHamburgerMenu
  return (
    <View style={styles.screen}>
      <Text role="alert" style={styles.text}>
        {SERVERERRORCODES[124]}
      </Text>
      <AnimatedButton
        accessibilityLabel={backToLobby}
        buttonStyle={styles.button}
        style={styles.text}
        backgroundColor={popups.primary_btn}
        onButtonPressed={navigateToLobby}
      >
        <Text style={styles.text}>{backToLobby}</Text>
      </AnimatedButton>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  button: { width: 180, height: 44 },
  text: { fontFamily: CUSTOM_FONT.bold, fontSize: 14, color: common.text_colors.primary_text, textAlign: 'center' },
})
