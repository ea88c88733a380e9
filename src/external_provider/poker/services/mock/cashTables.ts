/*
 * Turns compact rows into the full table entries of the cash and practice lists. Both lists come
 * from the same rows: the cash list uses all of them, and the practice list takes part of each
 * variant and sets another coin type. Entries are built on each call, so a caller can change a
 * list without affecting the next one. The tests count entries by seats, blinds and options, so
 * editing a row can change the expected counts.
 */
import { environment } from '#poker/core/environment'
import type { TableEntry } from '#poker/services/protocol/lobbyMessages'

/**
 * `limited` isn't a field of a table entry. `createCashTable` takes it out and turns it into
 * `limitCheck`.
 */
type Extras = Partial<Pick<TableEntry, 'runItTwiceTable' | 'straddle' | 'playersList'>> & { limited?: true }
type Row = [id: number, name: string, small: number, minBuyIn: number, maxBuyIn: number, seats: number, extras?: Extras]

const rit = { runItTwiceTable: 1 } as const
/**
 * Without `as const`, the value would widen to boolean and no longer fit the `true` that `Extras`
 * asks for.
 */
const limited = { limited: true } as const

/** Seven tables of each poker variant. The last three of each also exist as practice tables. */
const TABLES: [gameId: number, rows: Row[]][] = [
  [
    1,
    [
      [874, 'Eight at the oak', 2, 40, 400, 8, { straddle: 1 }],
      [12551, 'Seven hills', 2, 40, 400, 7, { straddle: 1, playersList: [669] }],
      [12556, 'Heads up', 3, 60, 600, 2, rit],
      [19002, 'Early birds', 10, 200, 2000, 6, { playersList: [670, 671, 672] }],
      [19798, 'Lantern', 5, 100, 1000, 6, rit],
      [19800, 'Quiet corner', 10, 200, 2000, 6, rit],
      [19804, 'Summit', 250, 10_000, 50_000, 6],
    ],
  ],
  [
    17,
    [
      [19729, '5PLO_001', 5, 100, 1000, 6, rit],
      [19730, '5PLO_002', 10, 200, 10_000, 9, rit],
      [19731, '5PLO_003', 0.4, 10, 100, 6, rit],
      [19732, '5PLO_004', 100, 1000, 50_000, 9],
      [19740, 'Five fingers', 5, 50, 5000, 6, limited],
      [19741, 'High five', 5, 100, 1000, 6, limited],
      [19742, 'Fifth gear', 200, 4000, 40_000, 6, limited],
    ],
  ],
  [
    2,
    [
      [19743, 'PLO_001', 5, 100, 1000, 6],
      [19744, 'PLO_002', 10, 200, 10_000, 9],
      [19745, 'PLO_003', 0.5, 10, 100, 6],
      [19746, 'PLO_004', 100, 1000, 50_000, 9],
      [19107, 'PLO_001 b', 5, 100, 1000, 6, limited],
      [19748, 'Four seasons', 25, 500, 2500, 6],
      [19749, 'Four winds', 25, 1000, 5000, 6],
    ],
  ],
  [
    20,
    [
      [19750, '6PLO_001', 5, 100, 1000, 6],
      [19751, '6PLO_002', 10, 200, 10_000, 9],
      [19752, '6PLO_003', 0.6, 10, 120, 6],
      [19753, '6PLO_004', 10, 1000, 50_000, 9],
      [19754, 'Six pack', 100, 6000, 20_000, 6, { ...rit, ...limited }],
      [19755, 'Six pack', 100, 6000, 20_000, 6, { ...rit, ...limited }],
      [19756, 'Sixth sense', 100, 6000, 20_000, 6, { ...rit, ...limited }],
    ],
  ],
]

/** Creates a lobby row as a server sends it. */
export function createCashTable(gameId: number, row: Row, coinType = 1): TableEntry {
  // The big blind isn't part of a row, because it is always twice the small blind: 0.4 gives 0.8.
  const [id, tournamentName, smallBlind, minBuyIn, maxBuyIn, maxPlayers, extras = {}] = row
  // Missing extras mean an empty table without options. The player count follows from the list, so
  // 'Early birds' with 670, 671 and 672 gets 3. The list itself is copied below, because the row
  // is reused by later calls.
  const { limited: isLimited, playersList = [], runItTwiceTable = 0, straddle = 0 } = extras
  const { mainLobbyServer, port } = environment.socketConfig
  return {
    id,
    lobbyId: 1,
    gameId,
    tournamentName,
    limitCheck: isLimited ? 2 : 1,
    serverURL: `${mainLobbyServer}:${port}`,
    coinType,
    maxPlayers,
    buyIn: null,
    entryFee: null,
    smallBlind,
    bigBlind: smallBlind * 2,
    minBuyIn,
    maxBuyIn,
    currentPlayerCount: playersList.length,
    playersList: [...playersList],
    waitingListUsers: [],
    anonymousTable: 0,
    straddle,
    runItTwiceTable,
    isTurbo: 0,
  }
}

export const createCashTables = () =>
  TABLES.flatMap(([gameId, rows]) => rows.map((row) => createCashTable(gameId, row)))
/**
 * Skips the first four rows of each variant, which leaves 4 × 3 = 12 tables. They keep the ids of
 * their cash tables and also lobby id 1, so only the coin type 2 tells the two entries apart. An
 * id is therefore unique within one list, but not across both.
 */
export const createPracticeTables = () =>
  TABLES.flatMap(([gameId, rows]) => rows.slice(4).map((row) => createCashTable(gameId, row, 2)))
