import { StyleSheet, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { sendToLobby } from '#poker/desktop/windowMessages'
import { BettingOptions } from '#poker/game/menus/betting/BettingOptions'
import { TableThemes } from '#poker/game/menus/themes/TableThemes'

/** Sends the changes through the lobby to a table's window, which saves them, because this window has no connection. */
function saveSettings(changes: Partial<ThemeEngineObject>) {
  const themeObject = Object.assign(StaticKey.THEME_ENGINE_OBJECT, changes)
  sendToLobby({ type: 'themeEngineObjectUpdate', themeObject })
  return Promise.resolve()
}

/** Desktop window for choosing the theme and the bet buttons of all tables. */
export const SettingsWindow = () => (
  <View style={styles.window}>
    <View style={styles.half}>
      <TableThemes themeEngineChangeRequest={(changes) => void saveSettings(changes)} />
    </View>
    <View style={styles.half}>
      <BettingOptions
        themeEngineObject={StaticKey.THEME_ENGINE_OBJECT}
        updateThemeEngine={(getChanges) => saveSettings(getChanges(StaticKey.THEME_ENGINE_OBJECT))}
      />
    </View>
  </View>
)

const styles = StyleSheet.create({
  window: { width: '100%', height: '100%', flexDirection: 'row' },
  half: { width: '50%', height: '100%' },
})
