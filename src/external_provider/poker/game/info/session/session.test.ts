import { StaticKey } from '#poker/core/StaticKey'
import type { TournamentMainInfo } from '#poker/services/table/board/tournamentModels'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import { createTournamentRows } from './infoRows'
import { getGauges, formatProfit, formatTotal } from './sessionStatistics'

beforeAll(() => StaticKey.languageChangeUpdate())

const CASH = 1
const PRACTICE = 4

test.each([
  [0, CASH, ' $ 0'],
  [25, CASH, '+ $ 25'],
  ['-25.50', CASH, '- $ 25.5'],
  [-25, PRACTICE, '- 25'],
])('formats a profit of %s in lobby %i', (profit, lobbyId, text) => expect(formatProfit(profit, lobbyId)).toBe(text))

test('session statistics show an unknown total as 0, and a loss with a minus sign', () => {
  expect(formatTotal(undefined, CASH)).toBe('0')
  expect(formatTotal(-40, CASH)).toBe('- $ 40')
})

test.each([
  [{ wonHands: 7, playedHands: 5, flopSeen: 6 }, '100%', '120%'],
  [{ wonHands: 1, playedHands: 8, flopSeen: 3 }, '13%', '38%'],
  [{ wonHands: 0, playedHands: 0 }, '0%', '0%'],
])('calculates the percentages of hands won and flops seen: %j', (stats, won, flops) => {
  const gauges = getGauges(stats)
  expect([gauges.won.text, gauges.flops.text]).toEqual([won, flops])
  expect(gauges.won.current).toBeLessThanOrEqual(gauges.won.total)
})

test('a timer tournament shows the places paid only after the end', () => {
  const dashboard = (info: Partial<TournamentMainInfo>) => {
    const rows = createTournamentRows({ ...createEmptyBoard().tournamentMainInfo, placespaid: 9, ...info })
    const value = (name: string) => rows.find((row) => row.name === name)?.value
    return { count: rows.length, paid: value('Places Paid'), ends: value('Tournament Ends In') }
  }
  expect(dashboard({})).toEqual({ count: 15, paid: '9', ends: undefined })
  expect(dashboard({ timerTournament: 1, timerEndsin: 42 })).toEqual({ count: 16, paid: 'TBD', ends: '42 Mins' })
  expect(dashboard({ timerTournament: 1, tournmentStatus: 5 }).paid).toBe('9')
})
