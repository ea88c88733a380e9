import type { TableCount, TableEntry, TableToOpen } from '#poker/services/protocol/lobbyMessages'
import { inMoney } from '../accounts'
import type { CashTable } from '../tables/CashTable'

const flag = (has: boolean | undefined) => (has ? 1 : 0)
/** Whoever has only reserved a seat takes up room, but does not play yet. */
const seated = (table: CashTable) => table.players.filter(({ reservation }) => !reservation)
const waiting = (table: CashTable) => table.waitingList.map(({ userId }) => userId)

export const tableToOpen = ({ options }: CashTable, serverURL: string): TableToOpen => ({
  lobbyId: options.lobbyId,
  gameId: options.gameId,
  maxPlayers: options.maxPlayers,
  tournamentName: options.name,
  smallBlind: options.smallBlind,
  bigBlind: options.bigBlind,
  serverURL,
})

/** A table as the lobby lists it. */
export function tableEntry(table: CashTable, serverURL: string): TableEntry {
  const { options, variant } = table
  return {
    id: table.roomId,
    ...tableToOpen(table, serverURL),
    limitCheck: variant.potLimit ? 2 : 1,
    minBuyIn: options.minBuyIn,
    maxBuyIn: options.maxBuyIn,
    currentPlayerCount: table.players.length,
    playersList: seated(table).map(({ account }) => account.userId),
    waitingListUsers: waiting(table),
    anonymousTable: flag(options.anonymous),
    straddle: flag(options.straddle),
    runItTwiceTable: flag(options.runItTwice),
    isTurbo: flag(options.turbo),
    coinType: table.purse === 'practiceBalance' ? 2 : 1,
    buyIn: null,
    entryFee: null,
  }
}

/** What has changed when somebody came or went. Nobody learns who sits at an anonymous table. */
export const tableCount = (table: CashTable): TableCount => ({
  id: table.roomId,
  lobbyId: table.options.lobbyId,
  gameId: table.options.gameId,
  maxPlayers: table.options.maxPlayers,
  currentPlayerCount: table.players.length,
  waitingListUsers: waiting(table),
  playerRefresh: table.options.anonymous
    ? {}
    : Object.fromEntries(seated(table).map(({ account, stack }) => [account.userName, inMoney(stack)])),
  anonumousPlayers: null,
})
