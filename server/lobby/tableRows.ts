import type { TableRowUpdate, TableEntry, TableToOpen } from '#poker/services/protocol/lobbyMessages'
import { centsToMoney } from '../accounts'
import type { CashTable } from '../tables/CashTable'

const toFlag = (isSet: boolean | undefined) => (isSet ? 1 : 0)
/** Returns the players who have bought in, without those who have only reserved a seat. */
const getBoughtInPlayers = (table: CashTable) => table.players.filter(({ reservation }) => !reservation)
const getWaitingUserIds = (table: CashTable) => table.waitingList.map(({ userId }) => userId)

export const getTableFields = ({ options }: CashTable, serverURL: string): TableToOpen => ({
  lobbyId: options.lobbyId,
  gameId: options.gameId,
  maxPlayers: options.maxPlayers,
  tournamentName: options.name,
  smallBlind: options.smallBlind,
  bigBlind: options.bigBlind,
  serverURL,
})

/** Returns a table's row in the lobby. */
export function createTableRow(table: CashTable, serverURL: string): TableEntry {
  const { options, variant } = table
  return {
    id: table.roomId,
    ...getTableFields(table, serverURL),
    limitCheck: variant.potLimit ? 2 : 1,
    minBuyIn: options.minBuyIn,
    maxBuyIn: options.maxBuyIn,
    currentPlayerCount: table.players.length,
    playersList: getBoughtInPlayers(table).map(({ account }) => account.userId),
    waitingListUsers: getWaitingUserIds(table),
    anonymousTable: toFlag(options.anonymous),
    straddle: toFlag(options.straddle),
    runItTwiceTable: toFlag(options.runItTwice),
    isTurbo: toFlag(options.turbo),
    coinType: table.balanceType === 'practiceBalance' ? 2 : 1,
    buyIn: null,
    entryFee: null,
  }
}

/** Returns the row update after seats or the waiting list have changed. At anonymous tables it contains no names. */
export const createTableRowUpdate = (table: CashTable): TableRowUpdate => ({
  id: table.roomId,
  lobbyId: table.options.lobbyId,
  gameId: table.options.gameId,
  maxPlayers: table.options.maxPlayers,
  currentPlayerCount: table.players.length,
  waitingListUsers: getWaitingUserIds(table),
  playerRefresh: table.options.anonymous
    ? {}
    : Object.fromEntries(
        getBoughtInPlayers(table).map(({ account, stack }) => [account.userName, centsToMoney(stack)]),
      ),
  anonumousPlayers: null,
})
