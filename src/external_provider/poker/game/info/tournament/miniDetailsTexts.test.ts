import { StaticKey } from '#poker/core/StaticKey'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { formatTournamentEndsIn, getFactRows, shortenTournamentName } from './miniDetailsTexts'

beforeAll(() => StaticKey.languageChangeUpdate())

const getFacts = (details: Partial<MiniDetailsModel>) =>
  getFactRows({ placesPaid: 0, tournmentRebuyInCount: 0, ...details } as MiniDetailsModel)
    .flat()
    .map(({ title, value }) => [title, value])

test.each([
  ['a running timer tournament', { timerTournament: 1, tournmentStatus: 3, placesPaid: 9 }, 'TBD'],
  ['a finished timer tournament', { timerTournament: 1, tournmentStatus: 5, placesPaid: 9 }, 9],
  ['a tournament without prizes', { placesPaid: 0 }, 'TBD'],
])('shows the places paid of %s', (_tournament, details, paid) =>
  expect(getFacts(details)).toContainEqual(['Paid', paid]),
)

test.each([
  [{}, ['Rebuy', '-'], 8],
  [{ tournmentRebuyInCount: 2 }, ['Rebuy', 2], 8],
  [{ reEntryAvailable: 1 }, ['Re-entries', 0], 8],
  [{ reEntryAvailable: 1, addonAvailable: 1 }, ['', 'Rebuy In : -\nAdd-On : -'], 9],
])('shows the rebuy terms of a tournament with %j', (details, fact, count) => {
  expect(getFacts(details)).toContainEqual(fact)
  expect(getFacts(details)).toHaveLength(count + 1)
})

test('the tournament drawer shortens a long name, and shows the time left only for a timer tournament', () => {
  expect(shortenTournamentName('x'.repeat(23))).toBe('x'.repeat(23))
  expect(shortenTournamentName('x'.repeat(24))).toBe(`${'x'.repeat(23)}...`)
  const info = { ...createEmptyBoard().tournamentMainInfo, timerEndsin: 42 }
  expect(formatTournamentEndsIn(info)).toBe('')
  expect(formatTournamentEndsIn({ ...info, timerTournament: 1 })).toBe('Tournament Ends In 42Mins')
})
