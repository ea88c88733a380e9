import { StaticKey } from '#poker/core/StaticKey'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { TableWarningPopup } from './TableWarningPopup'

type AddCashProps = { lobbyId: number; title: string; onOkButtonPressed: () => void }

/** The balance is too low for a seat. */
export function AddCash({ lobbyId, title, onOkButtonPressed }: AddCashProps) {
  const isPractice = lobbyId === StaticKey.LOBBY_PRACTICE_ID
  const whatToDo = isPractice ? 'Add Chips' : 'add cash'
  return (
    <TableWarningPopup
      headingText={title}
      errorText={`You don't have sufficient balance to join the tables.\n Please ${whatToDo} and enjoy the play!`}
      buttonName={isPractice ? whatToDo : shownTexts().popup_content.add_cash}
      onOkButtonPressed={onOkButtonPressed}
    />
  )
}
