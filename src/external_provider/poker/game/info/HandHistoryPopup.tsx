import type { GameDataService } from '#poker/services/table/GameDataService'

export type HandHistoryPopupProps = {
  table: GameDataService
  lobbyId: number
  closePopup: () => void
  /** Asks for the page after the given one, which counts from 1. */
  getHandHistoryInfoForPage: (page: number) => void
}

/** The hands that were played at a table. The first page has been asked for. */
export const HandHistoryPopup = (_props: HandHistoryPopupProps) => null
