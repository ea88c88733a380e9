import type { GameDataService } from '#poker/services/table/GameDataService'

export type DealMakingPopupProps = { table: GameDataService; title: string; onCheck: (accept: boolean) => void }

/** What each player would get if the tournament ended now. The terms have been asked for. */
export const DealMakingPopup = (_props: DealMakingPopupProps) => null
