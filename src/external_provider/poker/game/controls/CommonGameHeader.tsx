import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { tell } from '#poker/services/lobby/events'
import { CustomButton } from '../popups/CustomButton'
import type { TableViewProps } from '../TableViewProps'

const { disable_btn, text_colors } = ColorPalettesProvider.common

const button = (buttonText: string, callbackMethod: () => void) => ({
  buttonText,
  callbackMethod,
  backgroundColor: disable_btn,
  textStyle: { color: text_colors.primary_text },
  potraitButtonWidth: 0.28,
  potraitButtonHeight: 0.0541871921,
})

/** Menu, open tables, settings and information. */
export function CommonGameHeader({ table, record }: TableViewProps) {
  const { roomId, boardId, tournamentName } = record
  const backToLobby = () => void tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
  const exit = () => void table.sendExitTableRequest(roomId, boardId)
  return (
    <View style={styles.header}>
      <CustomButton data={button('Back to lobby', backToLobby)} />
      <Text style={styles.name}>{tournamentName}</Text>
      <CustomButton data={button('Exit Table', exit)} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 12,
    width: '93%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { fontFamily: CUSTOM_FONT.bold, fontSize: 14, color: text_colors.primary_text },
})
