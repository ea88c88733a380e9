import { StaticKey } from '#poker/core/StaticKey'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { TableWarningPopup } from './TableWarningPopup'

type AddCashProps = { lobbyId: number; title: string; onOkButtonPressed: () => void }

/** Tells the player that their balance is too low for a seat at this table. */
export function AddCash({ lobbyId, title, onOkButtonPressed }: AddCashProps) {
  const isPractice = lobbyId === StaticKey.LOBBY_PRACTICE_ID
  const actionText = isPractice ? 'Add Chips' : 'add cash'
  return (
    <TableWarningPopup
      headingText={title}
      errorText={`You don't have sufficient balance to join the tables.\n Please ${actionText} and enjoy the play!`}
      buttonName={isPractice ? actionText : getCurrentTexts().popup_content.add_cash}
      onOkButtonPressed={onOkButtonPressed}
    />
  )
}
