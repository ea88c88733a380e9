import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { navigateToLobby } from '#poker/services/table/openTables/changeScreen'
import { hideLoader } from '#poker/services/tell'

const { common, popups } = ColorPalettesProvider

/** Where a table or a tournament could not be drawn: the way back to the lobby, behind which the tables stay open. */
export function BrokenScreen() {
  // Only the screen itself would have taken it away.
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
