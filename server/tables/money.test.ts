import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { Accounts, toCents } from '../accounts'
import type { RandomInt } from '../engine/deck'
import { createSeededRandom } from '../engine/seededRandom'
import type { CashTable } from './CashTable'
import type { GameId } from './options'
import { handleTableRequest } from './requests'
import { markDisconnected, handlePlayerReturn } from './seating'
import { Tables } from './Tables'

/** Starts three players who randomly play, leave, come back, lose their connection and send invalid requests. */
function startRandomPlayers(
  table: CashTable,
  accounts: Accounts,
  random: RandomInt,
  check: (message: TableMessage) => void,
) {
  const guests = [1, 2, 3].map((userId) =>
    accounts.signIn(`s${userId}`, { userId, userName: `Guest ${userId}`, realBalance: 5000, practiceBalance: 0 }),
  )
  for (const account of guests) {
    const ask = (type: keyof TableRequests, fields: object = {}) => handleTableRequest(table, account, type, fields)
    const sit = () => {
      ask('ReservedRequest', { reserve: true, tableIndex: random(table.seats.length) })
      ask('JoinTableRequest', { tempBalance: String(40 + random(160)), autoBuyIn: random(2) === 0 })
    }
    const act = ({ showList, callAmount }: Extract<TableMessage, { action: 'TimeRemainResponse' }>) => {
      const { scrollMinVal: least, scrollMaxVal: most, roundBetAmount } = showList
      const raiseTo = random(4) === 0 ? most : least + random(Math.ceil(most - least) + 1)
      const moves = [
        () => ask('FoldRequest'),
        () => ask(callAmount > 0 ? 'CallRequest' : 'CheckRequest'),
        () => ask(callAmount > 0 ? 'CallRequest' : 'CheckRequest'),
        () => ask('RaiseRequest', { betAmount: raiseTo - roundBetAmount }),
        () => ask('RaiseRequest', { betAmount: [-5, NaN, 'x', 1e9, 0.001][random(5)] }),
      ]
      moves[random(moves.length)]!()
      if (table.play?.turn?.player.seat === table.findPlayer(account.userId)?.seat) ask('FoldRequest')
    }
    const trouble = [
      () => ask('QuitTableRequest'),
      () => ask('StandRequest', { tableIndex: table.findPlayer(account.userId)?.seat }),
      () => ask('TopupRequest', { topupAmount: random(100) }),
      () => ask('SitoutRequest', { sitOut: random(2) === 0 }),
      () => ask('AdvancedCheckUpdateAction', { checkKey: 1 + random(6), betAmount: random(5) }),
      () => {
        markDisconnected(table, account)
        handlePlayerReturn(table, account)
      },
    ]
    const send = (message: TableMessage) => {
      if (account === guests[0]) check(message)
      if (message.action === 'TimeRemainResponse' && message.userId === account.userId) setImmediate(act, message)
      if (message.action === 'ResetResponse') {
        setImmediate(() => {
          if (!table.findPlayer(account.userId)) sit()
          else if (table.findPlayer(account.userId)!.isSitOut) ask('SitoutRequest', { sitOut: false })
        })
      }
      if (message.action !== 'TimeRemainResponse' && random(40) === 0) {
        setImmediate(() => trouble[random(trouble.length)]!())
      }
    }
    table.viewers.set(account.userId, { account, send, afterNextPong: () => {}, disconnect: () => {} })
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
    const money = () => {
      const owned = [...accounts.getAccounts(), ...table.botAccounts].map((account) =>
        account.getBalance('realBalance'),
      )
      return owned.reduce((sum, cents) => sum + cents, table.chips)
    }
    const broughtIn = money() + 3 * toCents(5000)
    let hands = 0
    await new Promise<void>((resolve, reject) => {
      startRandomPlayers(table, accounts, random, (message) => {
        if (message.action !== 'ResetResponse') return
        hands += 1
        if (money() !== broughtIn) reject(new Error(`${money() - broughtIn} cents too many after hand ${hands}`))
        if (hands >= 100) resolve()
      })
    })
    tables.close()
    expect(table.players.every(({ stack }) => Number.isInteger(stack) && stack >= 0)).toBe(true)
  },
)
