import type { GameId } from '#poker/core/pokerVariants'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { Accounts, toCents } from '../accounts'
import type { RandomInt } from '../engine/deck'
import { createSeededRandom } from '../engine/seededRandom'
import type { CashTable } from './CashTable'
import { handleTableRequest } from './requests'
import { markDisconnected, handlePlayerReturn } from './seating'
import { Tables } from './Tables'
import { addTestViewer } from './testViewer'

/** Starts three players who randomly play, leave, come back, lose their connection and send invalid requests. */
function startRandomPlayers(
  table: CashTable,
  accounts: Accounts,
  random: RandomInt,
  check: (message: TableMessage) => void,
) {
  const players = [1, 2, 3].map((userId) =>
    accounts.signIn(`s${userId}`, { userId, userName: `Guest ${userId}`, realBalance: 5000, practiceBalance: 0 }),
  )
  for (const account of players) {
    const request = (type: keyof TableRequests, fields: object = {}) => handleTableRequest(table, account, type, fields)
    const sit = () => {
      request('ReservedRequest', { reserve: true, tableIndex: random(table.seats.length) })
      request('JoinTableRequest', { tempBalance: String(40 + random(160)), autoBuyIn: random(2) === 0 })
    }
    const takeTurn = ({ showList, callAmount }: Extract<TableMessage, { action: 'TimeRemainResponse' }>) => {
      const { scrollMinVal: min, scrollMaxVal: max, roundBetAmount } = showList
      const raiseTo = random(4) === 0 ? max : min + random(Math.ceil(max - min) + 1)
      const actions = [
        () => request('FoldRequest'),
        () => request(callAmount > 0 ? 'CallRequest' : 'CheckRequest'),
        () => request(callAmount > 0 ? 'CallRequest' : 'CheckRequest'),
        () => request('RaiseRequest', { betAmount: raiseTo - roundBetAmount }),
        () => request('RaiseRequest', { betAmount: [-5, NaN, 'x', 1e9, 0.001][random(5)] }),
      ]
      actions[random(actions.length)]!()
      if (table.play?.turn?.player.seat === table.findPlayer(account.userId)?.seat) request('FoldRequest')
    }
    const disruptions = [
      () => request('QuitTableRequest'),
      () => request('StandRequest', { tableIndex: table.findPlayer(account.userId)?.seat }),
      () => request('TopupRequest', { topupAmount: random(100) }),
      () => request('SitoutRequest', { sitOut: random(2) === 0 }),
      () => request('AdvancedCheckUpdateAction', { checkKey: 1 + random(6), betAmount: random(5) }),
      () => {
        markDisconnected(table, account)
        handlePlayerReturn(table, account)
      },
    ]
    const send = (message: TableMessage) => {
      if (account === players[0]) check(message)
      if (message.action === 'TimeRemainResponse' && message.userId === account.userId) setImmediate(takeTurn, message)
      if (message.action === 'ResetResponse') {
        setImmediate(() => {
          if (!table.findPlayer(account.userId)) sit()
          else if (table.findPlayer(account.userId)!.isSitOut) request('SitoutRequest', { sitOut: false })
        })
      }
      if (message.action !== 'TimeRemainResponse' && random(40) === 0) {
        setImmediate(() => disruptions[random(disruptions.length)]!())
      }
    }
    addTestViewer(table, account, send)
    sit()
  }
}

// A hundred hands take several seconds on a slow machine.
jest.setTimeout(30_000)

test.each([
  [1, false],
  [1, true],
  [2, true],
  [17, false],
  [20, true],
] as [GameId, boolean][])(
  'no money is lost or created in random play: variant %i, hands run twice: %s',
  async (gameId, runItTwice) => {
    const random = createSeededRandom(gameId * 31 + Number(runItTwice))
    const tables = new Tables()
    const accounts = new Accounts()
    const table = tables.createTable({
      roomId: 3,
      name: 'Wild',
      lobbyId: 1,
      gameId,
      maxPlayers: 6,
      smallBlind: 0.5,
      bigBlind: 1,
      minBuyIn: 40,
      maxBuyIn: 200,
      runItTwice,
      bots: 2,
      pace: 0,
      random,
    })
    const getTotalMoney = () => {
      const balances = [...accounts.getAccounts(), ...table.botAccounts].map((account) =>
        account.getBalance('realBalance'),
      )
      return balances.reduce((sum, cents) => sum + cents, table.chips)
    }
    const expectedMoney = getTotalMoney() + 3 * toCents(5000)
    let hands = 0
    await new Promise<void>((resolve, reject) => {
      startRandomPlayers(table, accounts, random, (message) => {
        if (message.action !== 'ResetResponse') return
        hands += 1
        if (getTotalMoney() !== expectedMoney)
          reject(new Error(`${getTotalMoney() - expectedMoney} cents too many after hand ${hands}`))
        if (hands >= 100) resolve()
      })
    }).finally(() => tables.close())
    expect(table.players.every(({ stack }) => Number.isInteger(stack) && stack >= 0)).toBe(true)
  },
)
