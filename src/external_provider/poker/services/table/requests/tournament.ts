import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import type {
  ObservedTable,
  RebuyLoadResponse,
  RebuyResponse,
  TournamentDetailsResponse,
} from '#poker/services/protocol/tournament'
import { readMessage } from '#poker/services/transport/readMessage'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { tell } from '#poker/services/tell'
import { splitBoardId } from '../boardId'
import { ownSeat } from '../players'
import type { TableSession } from '../session'
import { balanceRefreshRequest } from './account'
import { answerTo } from './answerTo'
import { observedBoardId } from '../tournament/observing'

const userId = () => StaticKey.PROFILE_INFO_DATA?.userId ?? 0

export const getTournamentDetails = (table: TableSession) =>
  table.send('TournamentDetailsRequest', { ...splitBoardId(table.boardId), userId: userId() }, (reply) => {
    const answer = readMessage<TournamentDetailsResponse>(reply)
    if (!answer) return
    table.emit('TournamentDetailsResponse', table.tournamentGameHandler.generateMiniDetailsData(answer))
  })

/** Opens another table of the tournament to watch it. */
export function sendObserveTableRequest(table: TableSession, tableId: Num) {
  const userName = StaticKey.PROFILE_INFO_DATA?.username ?? ''
  const fields = { tournamentId: '', tableId, userId: userId(), userName } as const
  return table.send('TournamentObserveTableRequest', fields, (reply) => {
    const answer = readMessage<ObservedTable>(reply)
    if (!answer) return
    table.tournamentGameHandler.observeTableResponse(answer)
    if (!StaticKey.IS_DESKTOP_BROWSER) tell('OPEN_NEW_GAME_TABLE', observedBoardId(answer))
  })
}

const dealFields = ({ boardId }: TableSession) => {
  const { tournamentId, roomId } = splitBoardId(boardId)
  return { tournamentId, roomId: Number(roomId), userId: userId() }
}
/** Terms and decisions go to the same popup. Without new terms the last ones stand. */
const showDeal = (table: TableSession) => (reply: Reply) => {
  const terms = reply.err ? undefined : readMessage(reply)
  if (terms) table.emit('DealRequest', terms)
}

export const sendDealMakingDetailsRequest = (table: TableSession) =>
  table.send('DealRequest', dealFields(table), showDeal(table))
/** Agrees to the terms that he has read, or no longer does. */
export const sendDealMakingRequest = (table: TableSession, dealAccept: boolean, terms?: string) =>
  answerTo(table, table.send('DealProcessRequest', { ...dealFields(table), dealAccept, terms }, showDeal(table)))

export const sendRebuyLoadRequest = (table: TableSession, roomId: Num) =>
  table.send('RebuyLoadRequest', { roomId, userId: userId() }, (reply) => {
    const answer = readMessage<RebuyLoadResponse>(reply)
    if (!answer) return
    const offer = table.tournamentGameHandler.generateManualRebuyResponseData(answer)
    table.pushUpdatesToCore('RebuyLoadResponse', offer)
  })

export const manualRebuyRequest = (table: TableSession, roomId: Num) =>
  answerTo(
    table,
    table.send('RebuyRequest', { roomId, userId: userId() }, (reply) => {
      const answer = readMessage<RebuyResponse>(reply)
      if (answer) table.pushUpdatesToCore('RebuyResponse', answer)
    }),
  )

/** 1 buys in twice, 0 for the last time, -1 leaves the tournament. */
export function sendRebuyRequest(table: TableSession, choice: number, roomId: Num) {
  const flags = { doubleRebuy: choice === 1, leaveTourne: choice === -1, finalRebuy: choice === 0 }
  const request = table.send('RebuyAutoButtonRequest', { roomId, ...flags, userId: userId() }, ({ err }) => {
    const seat = ownSeat(table.boardModel)
    if (seat && !err) void balanceRefreshRequest(table, seat.tableIndex)
  })
  return answerTo(table, request)
}

export const sendAddonLoadRequest = (table: TableSession, seat: TableRequests['AddonLoadRequest']) =>
  table.send('AddonLoadRequest', seat, table.responseAccumulator)
export const sendAddonRequest = (table: TableSession, roomId: Num) =>
  answerTo(table, table.send('AddonRequest', { roomId }))
export const sendAutoRebuyRequest = (table: TableSession, choice: TableRequests['AutoRebuyTargetRequest']) =>
  table.send('AutoRebuyTargetRequest', choice)
export const sendAutoAddonRequest = (table: TableSession, choice: TableRequests['AutoAddonTargetRequest']) =>
  table.send('AutoAddonTargetRequest', choice)
