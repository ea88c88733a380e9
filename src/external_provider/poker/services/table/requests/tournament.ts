import type { Num } from '#poker/core/num'
import { SocketActions } from '#poker/core/SocketActions'
import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/lobby/events'
import type { Reply } from '#poker/services/protocol/envelope'
import type {
  ObservedTable,
  RebuyLoadResponse,
  RebuyResponse,
  TournamentDetailsResponse,
} from '#poker/services/protocol/tournament'
import { readMessage } from '#poker/services/transport/readMessage'
import { boardIdOf, splitBoardId } from '../boardId'
import type { GameDataService } from '../GameDataService'
import { ownSeat } from '../players'
import { observedRoomId } from '../tournament/observing'

const userId = () => StaticKey.PROFILE_INFO_DATA?.userId ?? 0

export const getTournamentDetails = (table: GameDataService) =>
  table.send('TournamentDetailsRequest', { ...splitBoardId(table.boardId), userId: userId() }, (reply) => {
    const answer = readMessage<TournamentDetailsResponse>(reply)
    if (!answer) return
    table.emit(SocketActions.TOURNAMENT_DETAILS_RESPONSE, table.tournamentGameHandler.generateMiniDetailsData(answer))
  })

/** Opens another table of the tournament to watch it. */
export function sendObserveTableRequest(table: GameDataService, tableId: Num) {
  const userName = StaticKey.PROFILE_INFO_DATA?.username ?? ''
  const fields = { tournamentId: '', tableId, userId: userId(), userName } as const
  return table.send('TournamentObserveTableRequest', fields, (reply) => {
    const answer = readMessage<ObservedTable>(reply)
    if (!answer) return
    table.tournamentGameHandler.observeTableResponse(answer)
    const boardId = boardIdOf(answer.lobbyId, answer.tournamentId, observedRoomId(answer))
    if (!StaticKey.IS_DESKTOP_BROWSER) tell('OPEN_NEW_GAME_TABLE', boardId)
  })
}

const dealFields = ({ boardId }: GameDataService) => {
  const { tournamentId, roomId } = splitBoardId(boardId)
  return { tournamentId, roomId: Number(roomId), userId: userId() }
}
/** Terms and decisions go to the same popup. */
const showDeal = (table: GameDataService) => (reply: Reply) =>
  void table.emit(SocketActions.DEAL_REQUEST, readMessage(reply))

export const sendDealMakingDetailsRequest = (table: GameDataService) =>
  table.send('DealRequest', dealFields(table), showDeal(table))
export const sendDealMakingRequest = (table: GameDataService, dealAccept: boolean) =>
  table.send('DealProcessRequest', { ...dealFields(table), dealAccept }, showDeal(table))

export const sendRebuyLoadRequest = (table: GameDataService, roomId: Num) =>
  table.send('RebuyLoadRequest', { roomId, userId: userId() }, (reply) => {
    const answer = readMessage<RebuyLoadResponse>(reply)
    if (!answer) return
    const offer = table.tournamentGameHandler.generateManualRebuyResponseData(answer)
    table.pushUpdatesToCore(SocketActions.REBUY_LOAD_RESPONSE, offer)
  })

export const manualRebuyRequest = (table: GameDataService, roomId: Num) =>
  table.send('RebuyRequest', { roomId, userId: userId() }, (reply) => {
    const answer = readMessage<RebuyResponse>(reply)
    if (answer && answer.userId === userId()) table.pushUpdatesToCore(SocketActions.REBUY_RESPONSE, answer)
  })

/** 1 buys in twice, 0 for the last time, -1 leaves the tournament. */
export function sendRebuyRequest(table: GameDataService, choice: number, roomId: Num) {
  const flags = { doubleRebuy: choice === 1, leaveTourne: choice === -1, finalRebuy: choice === 0 }
  return table.send('RebuyAutoButtonRequest', { roomId, ...flags, userId: userId() }, () => {
    const seat = ownSeat(table.boardModel)
    if (seat) void table.balanceRefreshRequest(seat.tableIndex)
  })
}
