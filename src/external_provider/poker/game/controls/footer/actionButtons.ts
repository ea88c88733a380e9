import type { BoardModel } from '#poker/services/table/boardModel'

export type ActionLabel = 'Fold' | 'Call' | 'Check' | 'Bet' | 'Raise'
/** `amount` is the price of a call, `maxRaise` the maximum that the player can raise to. */
export type ActionButton = { label: ActionLabel; amount?: number; maxRaise?: number }

/** Returns the label of the raise button. Preflop, the label is always "Raise", because the blinds count as bets. */
export const getRaiseLabel = ({ userActions, boardCardsInfo }: BoardModel) =>
  userActions.actionModel.check && boardCardsInfo.boardCards.length > 0 ? 'Bet' : 'Raise'

/** Returns the player's buttons for this turn, in display order. */
export function getActionButtons(board: BoardModel): ActionButton[] {
  const { show, fold, call, check, raise, callAmount } = board.userActions.actionModel
  if (!show || board.turn.hasActed) return []
  const buttons: ActionButton[] = []
  if (fold) buttons.push({ label: 'Fold' })
  if (call) buttons.push({ label: 'Call', amount: callAmount })
  if (check) buttons.push({ label: 'Check' })
  if (raise) buttons.push({ label: getRaiseLabel(board), maxRaise: board.raiseModel.scrollMaxValue })
  return buttons
}
