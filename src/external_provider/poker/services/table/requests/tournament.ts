import type { NumberLike } from '#poker/core/toNumber'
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
import { emitPokerEvent } from '#poker/services/uiEvents'
import { splitBoardId } from '../boardId'
import { findOwnSeat } from '../players'
import type { TableSession } from '../session'
import { balanceRefreshRequest } from './account'
import { awaitUrgentResponse } from './awaitUrgentResponse'
import { getObservedBoardId } from '../tournament/observeTable'

const getUserId = () => StaticKey.PROFILE_INFO_DATA?.userId ?? 0

/** Requests the tournament's details and shows them in the tournament drawer. */
export const getTournamentDetails = (table: TableSession) =>
  table.send('TournamentDetailsRequest', { ...splitBoardId(table.boardId), userId: getUserId() }, (reply) => {
    const response = readMessage<TournamentDetailsResponse>(reply)
    if (!response) return
    table.emit('TournamentDetailsResponse', table.tournamentGameHandler.generateMiniDetailsData(response))
  })

/** Opens another table of the tournament to watch it. */
export function sendObserveTableRequest(table: TableSession, tableId: NumberLike) {
  const userName = StaticKey.PROFILE_INFO_DATA?.username ?? ''
  const fields = { tournamentId: '', tableId, userId: getUserId(), userName } as const
  return table.send('TournamentObserveTableRequest', fields, (reply) => {
    const response = readMessage<ObservedTable>(reply)
    if (!response) return
    table.tournamentGameHandler.observeTableResponse(response)
    if (!StaticKey.IS_DESKTOP_BROWSER) emitPokerEvent('OPEN_NEW_GAME_TABLE', getObservedBoardId(response))
  })
}

const getDealRequestFields = ({ boardId }: TableSession) => {
  const { tournamentId, roomId } = splitBoardId(boardId)
  return { tournamentId, roomId: Number(roomId), userId: getUserId() }
}
/** Returns a response handler that shows the deal terms in the popup. A response without terms changes nothing. */
const createDealTermsHandler = (table: TableSession) => (reply: Reply) => {
  const terms = reply.err ? undefined : readMessage(reply)
  if (terms) table.emit('DealRequest', terms)
}

export const sendDealMakingDetailsRequest = (table: TableSession) =>
  table.send('DealRequest', getDealRequestFields(table), createDealTermsHandler(table))
/** Accepts the deal, or withdraws the player's consent. `terms` identifies the version that the player has read. */
export const sendDealMakingRequest = (table: TableSession, dealAccept: boolean, terms?: string) =>
  awaitUrgentResponse(
    table,
    table.send(
      'DealProcessRequest',
      { ...getDealRequestFields(table), dealAccept, terms },
      createDealTermsHandler(table),
    ),
  )

/** Requests the price of a rebuy that the player has chosen in the menu, and shows it in a popup. */
export const sendRebuyLoadRequest = (table: TableSession, roomId: NumberLike) =>
  table.send('RebuyLoadRequest', { roomId, userId: getUserId() }, (reply) => {
    const response = readMessage<RebuyLoadResponse>(reply)
    if (!response) return
    const offer = table.tournamentGameHandler.generateManualRebuyResponseData(response)
    table.pushUpdatesToCore('RebuyLoadResponse', offer)
  })

/** Buys a rebuy that the player has chosen in the menu. To accept a rebuy offer, use `sendRebuyRequest`. */
export const manualRebuyRequest = (table: TableSession, roomId: NumberLike) =>
  awaitUrgentResponse(
    table,
    table.send('RebuyRequest', { roomId, userId: getUserId() }, (reply) => {
      const response = readMessage<RebuyResponse>(reply)
      if (response) table.pushUpdatesToCore('RebuyResponse', response)
    }),
  )

/** Responds to a rebuy offer. `choice` 0 buys one rebuy, 1 buys a double rebuy, and -1 leaves the tournament. */
export function sendRebuyRequest(table: TableSession, choice: number, roomId: NumberLike) {
  const flags = { doubleRebuy: choice === 1, leaveTourne: choice === -1, finalRebuy: choice === 0 }
  const request = table.send('RebuyAutoButtonRequest', { roomId, ...flags, userId: getUserId() }, ({ err }) => {
    const seat = findOwnSeat(table.boardModel)
    if (seat && !err) void balanceRefreshRequest(table, seat.tableIndex)
  })
  return awaitUrgentResponse(table, request)
}

/** Requests the price of an add-on, and shows it in a popup. */
export const sendAddonLoadRequest = (table: TableSession, seat: TableRequests['AddonLoadRequest']) =>
  table.send('AddonLoadRequest', seat, table.responseAccumulator)
export const sendAddonRequest = (table: TableSession, roomId: NumberLike) =>
  awaitUrgentResponse(table, table.send('AddonRequest', { roomId }))
export const sendAutoRebuyRequest = (table: TableSession, choice: TableRequests['AutoRebuyTargetRequest']) =>
  table.send('AutoRebuyTargetRequest', choice)
export const sendAutoAddonRequest = (table: TableSession, choice: TableRequests['AutoAddonTargetRequest']) =>
  table.send('AutoAddonTargetRequest', choice)
