import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { Accounts } from '../accounts'
import type { TableOptions } from './options'
import { handleTableRequest } from './requests'
import { Tables } from './Tables'
import { TEST_TABLE } from './testTableOptions'
import { addTestViewer } from './testViewer'

/**
 * Repeats a step until the condition holds. By default, each step advances the fake timers by 100 ms. Throws after 6000
 * steps, so that the test doesn't hang.
 */
export function advanceUntil(isReached: () => boolean, advance = () => jest.advanceTimersByTime(100)) {
  for (let step = 0; !isReached(); step++) {
    if (step === 6000) throw new Error('The game does not go on')
    advance()
  }
}

/**
 * Seats players in the order of their cards, with a balance of 1,000 each, and plays moves such as "Raise 40". Only
 * works with Jest's fake timers.
 */
export function playHand(cards: string[], chips: number[], moves: string[], options: Partial<TableOptions> = {}) {
  const accounts = new Accounts()
  const hands = [
    {
      holeCards: Object.fromEntries(cards.entries()),
      board: 'club_14,heart_9,spade_5,diamond_3,club_10',
      secondBoard: 'heart_2,heart_3,spade_8,club_13,spade_7',
    },
  ]
  const table = new Tables().createTable({ ...TEST_TABLE, pace: 1, minBuyIn: 1, hands, ...options })
  const received: TableMessage[] = []
  const players = chips.map((tempBalance, tableIndex) => {
    const userId = tableIndex + 1
    const account = accounts.signIn(`${userId}`, { userId, userName: '', realBalance: 1000, practiceBalance: 0 })
    const messages = userId === 2 ? received : []
    addTestViewer(table, account, (message) => void messages.push(message))
    handleTableRequest(table, account, 'ReservedRequest', { reserve: true, tableIndex })
    handleTableRequest(table, account, 'JoinTableRequest', { tempBalance })
    return account
  })
  const play = (move: string) => {
    advanceUntil(() => !!table.play?.turn)
    const { player } = table.play!.turn!
    if (move === 'Wait') return advanceUntil(() => table.play?.turn?.player !== player)
    const [kind, betAmount] = move.split(' ')
    const { err } = handleTableRequest(table, players[player.seat]!, `${kind}Request`, { betAmount })
    expect({ move, err }).toEqual({ move, err: null })
  }
  moves.forEach(play)
  const leave = (requestType = 'QuitTableRequest') =>
    handleTableRequest(table, players[0]!, requestType, { tableIndex: 0 })
  return { table, players, received, play, leave }
}
