import { StaticKey } from '#poker/core/StaticKey'
import { emptyBoard } from '#poker/services/table/boardModel'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { endsInText, factRows, headerName } from './miniDetailsTexts'

beforeAll(() => StaticKey.languageChangeUpdate())

const facts = (details: Partial<MiniDetailsModel>) =>
  factRows({ placesPaid: 0, tournmentRebuyInCount: 0, ...details } as MiniDetailsModel)
    .flat()
    .map(({ title, value }) => [title, value])

test.each([
  ['a running timed one', { timerTournament: 1, tournmentStatus: 3, placesPaid: 9 }, 'TBD'],
  ['a finished timed one', { timerTournament: 1, tournmentStatus: 5, placesPaid: 9 }, 9],
  ['one without prizes', { placesPaid: 0 }, 'TBD'],
])('places paid of %s', (_tournament, details, paid) => expect(facts(details)).toContainEqual(['Paid', paid]))

test.each([
  [{}, ['Rebuy', '-'], 8],
  [{ tournmentRebuyInCount: 2 }, ['Rebuy', 2], 8],
  [{ reEntryAvailable: 1 }, ['Re-entries', 0], 8],
  [{ reEntryAvailable: 1, addonAvailable: 1 }, ['', 'Rebuy In : -\nAdd-On : -'], 9],
])('rebuy terms: %j', (details, fact, count) => {
  expect(facts(details)).toContainEqual(fact)
  expect(facts(details)).toHaveLength(count + 1)
})

test('a long name is cut, and only a timed tournament tells its end', () => {
  expect(headerName('x'.repeat(23))).toBe('x'.repeat(23))
  expect(headerName('x'.repeat(24))).toBe(`${'x'.repeat(23)}...`)
  const info = { ...emptyBoard().tournamentMainInfo, timerEndsin: 42 }
  expect(endsInText(info)).toBe('')
  expect(endsInText({ ...info, timerTournament: 1 })).toBe('Tournament Ends In 42Mins')
})
