import type { BoardModel } from '#poker/services/table/boardModel'

export type ActionLabel = 'Fold' | 'Call' | 'Check' | 'Bet' | 'Raise'
/** `amount` is what a call costs, `most` what he can raise to. */
export type ActionButton = { label: ActionLabel; amount?: number; most?: number }

/** The blinds are bets already, so before the flop there is only raising. */
export const raiseLabelOf = ({ userActions, boardCardsInfo }: BoardModel) =>
  userActions.actionModel.check && boardCardsInfo.boardCards.length > 0 ? 'Bet' : 'Raise'

/** The own buttons of this turn, from left to right. */
export function actionButtonsOf(board: BoardModel): ActionButton[] {
  const { show, fold, call, check, raise, callAmount } = board.userActions.actionModel
  if (!show || board.turn.isAnswered) return []
  const buttons: ActionButton[] = []
  if (fold) buttons.push({ label: 'Fold' })
  if (call) buttons.push({ label: 'Call', amount: callAmount })
  if (check) buttons.push({ label: 'Check' })
  if (raise) buttons.push({ label: raiseLabelOf(board), most: board.raiseModel.scrollMaxValue })
  return buttons
}
