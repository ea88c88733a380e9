import type { PlayerStatsResponse } from '#poker/services/protocol/account'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { NoteToSave } from '#poker/services/table/requests/talk'

export type StatisticsPopUpProps = {
  table: GameDataService
  playerModel: PlayerModel
  lobbyId: number
  closePopup: () => void
  /** Shows an emoji at the player's seat, or throws one at an opponent. */
  onClickEmoji: (playerModel: PlayerModel, index: number) => void
  /** Returns whether the server has accepted the note. */
  sendPlayerNotesRequest: (note: NoteToSave) => Promise<boolean>
  /** Index of the tab to open first: 0 for the statistics, 1 for the emoji. */
  initialTab?: number
  selfEmojiOnly?: boolean
}

/** The server's response; `anonymousTable` is 1 if the table is anonymous. */
export type UserStatsModel = Omit<PlayerStatsResponse, 'action'> & { anonymousTable: number }
