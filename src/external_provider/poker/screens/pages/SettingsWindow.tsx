import { StyleSheet, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { tellLobby } from '#poker/desktop/windowMessages'
import { BettingOptions } from '#poker/game/menus/betting/BettingOptions'
import { TableThemes } from '#poker/game/menus/themes/TableThemes'

/** A table saves them: this window has no connection. */
function save(changes: Partial<ThemeEngineObject>) {
  const themeObject = Object.assign(StaticKey.THEME_ENGINE_OBJECT, changes)
  tellLobby({ type: 'themeEngineObjectUpdate', themeObject })
  return Promise.resolve()
}

/** Looks and bet buttons of all tables, in a window beside them. */
export const SettingsWindow = () => (
  <View style={styles.window}>
    <View style={styles.half}>
      <TableThemes themeEngineChangeRequest={(chosen) => void save(chosen)} />
    </View>
    <View style={styles.half}>
      <BettingOptions
        themeEngineObject={StaticKey.THEME_ENGINE_OBJECT}
        updateThemeEngine={(change) => save(change(StaticKey.THEME_ENGINE_OBJECT))}
      />
    </View>
  </View>
)

const styles = StyleSheet.create({
  window: { width: '100%', height: '100%', flexDirection: 'row' },
  half: { width: '50%', height: '100%' },
})
