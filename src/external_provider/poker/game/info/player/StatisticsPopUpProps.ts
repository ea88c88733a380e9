import type { PlayerStatsResponse } from '#poker/services/protocol/account'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { NoteToSave } from '#poker/services/table/requests/talk'

export type StatisticsPopUpProps = {
  table: GameDataService
  playerModel: PlayerModel
  lobbyId: number
  closePopup: () => void
  /** An emoji for the own seat, or an object to throw at another. */
  onClickEmoji: (playerModel: PlayerModel, index: number) => void
  /** Tells whether the server has taken it. */
  sendPlayerNotesRequest: (note: NoteToSave) => Promise<boolean>
  /** 0 statistics, 1 emoji. */
  initialTab?: number
  selfEmojiOnly?: boolean
}

/** The answer of the server, and whether the table hides who plays there. */
export type UserStatsModel = Omit<PlayerStatsResponse, 'action'> & { anonymousTable: number }
