import type { BoardModel } from '#poker/services/table/boardModel'

export type ActionLabel = 'Fold' | 'Call' | 'Check' | 'Bet' | 'Raise'
/** `amount` is what a call costs. */
export type ActionButton = { label: ActionLabel; amount?: number }

/** The own buttons of this turn, from left to right. */
export function actionButtonsOf({ userActions, turn, boardCardsInfo }: BoardModel): ActionButton[] {
  const { show, fold, call, check, raise, callAmount } = userActions.actionModel
  if (!show || turn.isAnswered) return []
  const buttons: ActionButton[] = []
  if (fold) buttons.push({ label: 'Fold' })
  if (call) buttons.push({ label: 'Call', amount: callAmount })
  if (check) buttons.push({ label: 'Check' })
  // The blinds are bets already, so before the flop there is only raising.
  if (raise) buttons.push({ label: check && boardCardsInfo.boardCards.length > 0 ? 'Bet' : 'Raise' })
  return buttons
}
