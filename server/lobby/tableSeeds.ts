import type { GameId } from '#poker/core/pokerVariants'
import type { TableOptions } from '../tables/options'
import { LobbyCategory } from './menu'

export type LobbyTableOptions = TableOptions & { lobbyId: 1 | 4 | 7 }

const NLHE = 1
const PLO = 2
const PLO5 = 17
const PLO6 = 20
const TURBO = { turbo: true, turnSeconds: 10, timeBankSeconds: 15 }

/**
 * The options of a table in short form. `stakes` "1/2 40-200" means blinds of 1 and 2, and a buy-in from 40 to 200.
 * `seats` "5/6" means five bots at six seats.
 */
type TableSeed = [name: string, gameId: GameId, stakes: string, seats: string, options?: Partial<LobbyTableOptions>]

const createTableOptions = (lobbyId: LobbyTableOptions['lobbyId'], firstRoomId: number, seeds: TableSeed[]) =>
  seeds.map(([name, gameId, stakes, seats, options], index): LobbyTableOptions => {
    const [smallBlind = 0, bigBlind = 0, minBuyIn = 0, maxBuyIn = 0] = stakes.split(/[/ -]/).map(Number)
    const [bots = 0, maxPlayers = 0] = seats.split('/').map(Number)
    return {
      roomId: firstRoomId + index,
      name,
      lobbyId,
      gameId,
      maxPlayers,
      smallBlind,
      bigBlind,
      minBuyIn,
      maxBuyIn,
      bots,
      ...(lobbyId === LobbyCategory.CASH && { antiBankingMinutes: 30 }),
      ...options,
    }
  })

/**
 * Returns the options of the default tables. A new player can afford most of them, and every lobby filter matches at
 * least one.
 */
export const createDefaultTableOptions = (): LobbyTableOptions[] => [
  ...createTableOptions(LobbyCategory.CASH, 101, [
    ['Kestrel', NLHE, '1/2 40-200', '5/6', { runItTwice: true }],
    ['Linden', NLHE, '5/10 200-1000', '4/6', { runItTwice: true, straddle: true }],
    ['Heron', NLHE, '2/5 100-500', '9/9'],
    ['Marsh', PLO, '1/2 80-400', '4/6', { runItTwice: true }],
    ['Alder', NLHE, '0.5/1 20-100', '3/4', { anonymous: true, ...TURBO }],
    ['Beacon', NLHE, '25/50 1000-5000', '3/6', { runItTwice: true, straddle: true }],
    ['Harbour', NLHE, '1/1 20-100', '6/9'],
    ['Willow', NLHE, '1/2 40-200', '1/2', TURBO],
    ['Juniper', NLHE, '2/4 80-400', '5/7'],
    ['Thistle', NLHE, '3/6 120-600', '4/9', { straddle: true }],
    ['Orchard', NLHE, '1/2 40-200', '0/6'],
    ['Quarry', NLHE, '10/20 400-2000', '3/6', { anonymous: true, requiresLocation: true }],
    ['Foxglove', PLO, '2/4 80-400', '5/9', { straddle: true }],
    ['Lantern', PLO, '5/10 200-1000', '3/4', TURBO],
    ['Sorrel', PLO, '10/20 600-2000', '2/6'],
    ['Driftwood', PLO5, '1/2 80-400', '4/6', { runItTwice: true }],
    ['Bramble', PLO5, '5/10 400-1000', '3/7', { anonymous: true }],
    ['Cobalt', PLO6, '1/2 80-400', '5/7'],
    ['Saffron', PLO6, '2/4 160-800', '3/4', { straddle: true }],
    ['Osprey', NLHE, '50/100 2000-10000', '4/6', { runItTwice: true }],
    ['Granite', NLHE, '100/200 4000-20000', '3/6'],
    ['Meridian', NLHE, '200/400 8000-40000', '2/4', TURBO],
    ['Summit', NLHE, '250/500 10000-50000', '4/7', { straddle: true }],
  ]),
  ...createTableOptions(LobbyCategory.PRACTICE, 401, [
    ['Meadow', NLHE, '10/20 400-2000', '5/6', { runItTwice: true }],
    ['Pebble', NLHE, '5/10 200-1000', '6/9', { straddle: true }],
    ['Clover', NLHE, '25/50 1000-5000', '2/4', { anonymous: true, ...TURBO }],
    ['Fern', PLO, '10/20 400-2000', '4/6'],
    ['Poppy', PLO5, '10/20 400-2000', '3/6'],
    ['Bluebell', PLO6, '10/20 400-2000', '4/7'],
  ]),
  ...createTableOptions(LobbyCategory.PRIVATE, 701, [
    ['Friday Night', NLHE, '1/2 40-200', '3/6', { runItTwice: true }],
    ['Back Room', PLO, '2/4 80-400', '2/6', { straddle: true, anonymous: true }],
  ]),
]

const STAKES = ['1/2 40-200', '2/4 80-400', '5/10 200-1000', '10/20 400-2000']
/** Returns the options of many tables, to test the performance of a crowded lobby. */
export const createManyTableOptions = (count: number) =>
  createTableOptions(
    LobbyCategory.CASH,
    10_001,
    Array.from({ length: count }, (_, index): TableSeed => {
      const gameId = ([NLHE, NLHE, NLHE, PLO] as const)[index % 4]!
      return [
        `Table ${index + 1}`,
        gameId,
        STAKES[index % STAKES.length]!,
        `${1 + (index % 5)}/6`,
        { runItTwice: index % 3 === 0 },
      ]
    }),
  )
