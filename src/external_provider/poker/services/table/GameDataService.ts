import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TimerFields } from '#poker/services/protocol/hand'
import { EventEmitter } from '#shared/EventEmitter'
import { emptyBoard } from './boardModel'
import { CoreGameHandler } from './hand/CoreGameHandler'
import { sessions } from './registry'
import { GameTournamentHandler } from './tournament/GameTournamentHandler'
import { GameDomDataHandler } from './view/GameDomDataHandler'

/** One open table: its socket, its board, its events. What it can do stands in the modules beside it. */
export class GameDataService extends EventEmitter {
  static classIns = sessions

  /** The session of a board id. That of a closed table is made anew: whoever only looks uses the registry. */
  static getInstance(boardId: string) {
    const known = sessions.get(boardId)
    if (known) return known
    const made = new GameDataService(boardId)
    sessions.set(boardId, made)
    return made
  }

  boardModel = emptyBoard()
  activeTableModel?: ActiveTableModel
  coreGameHandler = new CoreGameHandler()
  tournamentGameHandler = new GameTournamentHandler()
  gameDomUpdateHandler: GameDomDataHandler

  constructor(public boardId: string) {
    super()
    this.gameDomUpdateHandler = GameDomDataHandler.getInstance(boardId, this)
  }

  /** Tells the views what has changed: first each seat, card and pot, then whoever follows the whole board. */
  pushUpdatesToCore = (action: string, extra: object = {}) => {
    this.gameDomUpdateHandler.updateInitData(this.boardModel, action, extra)
    this.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, this.boardModel, action, extra)
  }

  /** Starts the countdown of a seat's turn. */
  updateCurrentRunningTimer!: (
    timer: { timeCounter: number; tableIndex: number; userId: number },
    extra: object,
    message: Partial<TimerFields> & { roomId?: number },
  ) => void
}
