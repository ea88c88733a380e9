import type { AdvanceModel } from '#poker/services/table/board/actionModels'

/** A pre-action: a checkbox with which the player chooses an action before their turn. */
export type PreAction = {
  label: string
  amount: number
  /** The value that the server receives when the box is ticked. */
  checkKey: number
  /** The value of `advancedSelection` while this box is ticked. Boxes with the same value are ticked together. */
  selection: number
  isTicked: boolean
}

const PRE_ACTIONS = [
  { field: 'fold', label: 'Fold', checkKey: 1, selection: 4 },
  { field: 'checkOrFold', label: 'Chk/Fld', checkKey: 4, selection: 4 },
  { field: 'check', label: 'Check', checkKey: 3, selection: 3 },
  { field: 'call', label: 'Call', checkKey: 5, selection: 5 },
  { field: 'callAny', label: 'Call Any', checkKey: 6, selection: 6 },
  { field: 'foldToAny', label: 'Fold To Any', checkKey: 2, selection: 6 },
] as const

/** Returns the pre-actions that the server offers while another player acts. */
export function getButtonsData(advance: AdvanceModel): PreAction[] {
  if (!advance.show) return []
  return PRE_ACTIONS.filter(({ field }) => advance[field]).map(({ field, label, checkKey, selection }) => ({
    label,
    checkKey,
    selection,
    amount: field === 'call' ? advance.callAmount : 0,
    isTicked: advance.advancedSelection === selection,
  }))
}
