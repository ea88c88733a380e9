import { useEffect, useReducer } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#poker/core/useEvent'
import { tell } from '#poker/services/lobby/events'
import { OpenTable } from './OpenTable'
import { CustomButton } from './popups/CustomButton'

const { GLOBAL_EMITTER } = StaticKey
const { text_colors, disable_btn } = ColorPalettesProvider.common

/** The tables at which the player is, each with its own connection; in the lobby they stay open. */
export function Game() {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useEvent(GLOBAL_EMITTER, PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, redraw)
  useEvent(GLOBAL_EMITTER, PokerEventNames.OPEN_NEW_GAME_TABLE, redraw)
  useEvent(GLOBAL_EMITTER, PokerEventNames.ON_TABLE_EXIT, () => {
    if (!StaticKey.ACTIVE_TABLES_DATA.length) backToLobby()
  })
  useEffect(() => void tell('LOBBY_SHIMMER_LOADER', false), [])

  return (
    <View style={styles.screen}>
      <Text style={styles.title}>Your tables</Text>
      {StaticKey.ACTIVE_TABLES_DATA.map((record) => (
        <OpenTable key={record.boardId} record={record} />
      ))}
      <CustomButton
        data={{
          buttonText: 'Back to lobby',
          backgroundColor: disable_btn,
          textStyle: { color: text_colors.primary_text },
          potraitButtonWidth: 0.5,
          potraitButtonHeight: 0.0541871921,
          callbackMethod: backToLobby,
        }}
      />
    </View>
  )
}

const backToLobby = () => tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  title: { fontFamily: CUSTOM_FONT.bold, fontSize: 20, color: text_colors.primary_text },
})
