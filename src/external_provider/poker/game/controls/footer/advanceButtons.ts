import type { AdvanceModel } from '#poker/services/table/board/actionModels'

/** A box to tick before the own turn. */
export type AdvanceButton = {
  label: string
  amount: number
  /** What the server is told. */
  checkKey: number
  /** How the choice is kept: boxes that share it are ticked together. */
  selection: number
  isTicked: boolean
}

const BOXES = [
  { field: 'fold', label: 'Fold', checkKey: 1, selection: 4 },
  { field: 'checkOrFold', label: 'Chk/Fld', checkKey: 4, selection: 4 },
  { field: 'check', label: 'Check', checkKey: 3, selection: 3 },
  { field: 'call', label: 'Call', checkKey: 5, selection: 5 },
  { field: 'callAny', label: 'Call Any', checkKey: 6, selection: 6 },
  { field: 'foldToAny', label: 'Fold To Any', checkKey: 2, selection: 6 },
] as const

/** The boxes that the server offers while another player acts. */
export function getButtonsData(advance: AdvanceModel): AdvanceButton[] {
  if (!advance.show) return []
  return BOXES.filter(({ field }) => advance[field]).map(({ field, label, checkKey, selection }) => ({
    label,
    checkKey,
    selection,
    amount: field === 'call' ? advance.callAmount : 0,
    isTicked: advance.advancedSelection === selection,
  }))
}
