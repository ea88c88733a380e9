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

/** Asks before the player gives up his table or his seat, and says what it means. */
export function ExitTable({ lobbyId, title, text, ...answers }: ExitTableProps) {
  const { tour_note, cash_note } = StaticKey.LOCALE_DATA.NOTE_TXT
  return (
    <PopupSheet title={title}>
      <View style={ExitTableStyle.body}>
        <PopupText size={[10.64039199, 18]}>{text}</PopupText>
        <PopupText size={[8.645318494, 14]} colour="secondary">
          {lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? tour_note : cash_note}
        </PopupText>
        <View style={ExitTableStyle.buttons}>
          <PopupButton text="Cancel" isQuiet onPress={answers.onCancelButtonPressed} />
          <PopupButton text="Yes" onPress={answers.onOkButtonPressed} />
        </View>
      </View>
    </PopupSheet>
  )
}
