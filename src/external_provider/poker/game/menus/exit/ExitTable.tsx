import { View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { PopupButton } from '../../popups/PopupButton'
import { PopupSheet } from '../../popups/PopupSheet'
import { PopupText } from '../../popups/PopupText'
import { ExitTableStyle } from './ExitTableStyle'

type ExitTableProps = {
  lobbyId: number
  title: string
  text: string
  onOkButtonPressed: () => void
  onCancelButtonPressed: () => void
}

/** Asks the player to confirm that they want to leave the table or the seat, and explains the consequences. */
export function ExitTable({ lobbyId, title, text, ...callbacks }: ExitTableProps) {
  const { NOTE_TXT, button_Text } = StaticKey.LOCALE_DATA
  return (
    <PopupSheet title={title}>
      <View style={ExitTableStyle.body}>
        <PopupText size={{ p: 10.64039199, l: 18 }}>{text}</PopupText>
        <PopupText size={{ p: 8.645318494, l: 14 }} colour="secondary">
          {lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? NOTE_TXT.tour_note : NOTE_TXT.cash_note}
        </PopupText>
        <View style={ExitTableStyle.buttons}>
          <PopupButton text={button_Text.cancel} isSecondary onPress={callbacks.onCancelButtonPressed} />
          <PopupButton text={button_Text.yes} onPress={callbacks.onOkButtonPressed} />
        </View>
      </View>
    </PopupSheet>
  )
}
