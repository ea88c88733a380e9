import { StyleSheet, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { tellLobby } from '#poker/desktop/windowMessages'
import { BettingOptions } from '#poker/game/menus/betting/BettingOptions'
import { TableThemes } from '#poker/game/menus/themes/TableThemes'

/** A table saves them: this window has no connection. */
const save = (themeObject: ThemeEngineObject) => tellLobby({ type: 'themeEngineObjectUpdate', themeObject })

/** Looks and bet buttons of all tables, in a window beside them. */
export const SettingsWindow = () => (
  <View style={styles.window}>
    <View style={styles.half}>
      <TableThemes themeEngineChangeRequest={save} />
    </View>
    <View style={styles.half}>
      <BettingOptions themeEngineObject={StaticKey.THEME_ENGINE_OBJECT} updateThemeEngine={save} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  window: { width: '100%', height: '100%', flexDirection: 'row' },
  half: { width: '50%', height: '100%' },
})
