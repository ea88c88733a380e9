import { convertStampDate, convertToKLC, createTournamentTicketTable } from './tickets'
import { createTournamentEntry } from './testing/lobbyFixtures'

test.each([
  [500, 500],
  [999, 999],
  [1000, '1K'],
  [1005, '1K'],
  [1500, '1.5K'],
  [99_999, '100K'],
  [100_000, '1L'],
  [10_000_000, '1C'],
])('formats a prize of %d as %p', (amount, text) => expect(convertToKLC(amount)).toBe(text))

test("formats times in the device's time zone", () => {
  expect(convertStampDate(new Date(2026, 2, 5, 21, 7).getTime())).toBe('05 Mar, 09:07 PM')
  expect(convertStampDate(new Date(2026, 2, 5, 0, 30).getTime())).toBe('05 Mar, 12:30 AM')
})

test("uses the device's calendar for day and month", () => {
  const formatDate = jest.spyOn(Date.prototype, 'toLocaleDateString')
  formatDate.mockImplementation(function (this: Date, _locale, parts) {
    return new Intl.DateTimeFormat('fa-IR', parts).format(this)
  })
  expect(convertStampDate(new Date(2026, 2, 5, 21, 7).getTime())).toBe('۱۴ اسفند, 09:07 PM')
  formatDate.mockRestore()
})

const HOUR = 3_600_000

test.each<[object, object]>([
  [{ serverURL: 'localhost:80' }, { roomId: 201, tournamentId: 201, serverURL: 'localhost:80', buyIn: 110 }],
  [{ tournamentStatus: 1 }, { tourStatus: 9, isCompletedTourney: true }],
  [
    { tournamentStatus: 8, lateRegistrationEndTime: Date.now() + HOUR },
    { tourStatus: 3, isCancelled: true, isCompleted: false },
  ],
  [
    { tournamentStatus: 8, lateRegistrationEndTime: Date.now() - HOUR },
    { tourStatus: 3, isCancelled: false, isCompleted: true },
  ],
  [{ tournamentStatus: 3, registrationStatus: 0 }, { tourStatus: 5 }],
  [{ lateRegistrationEndTime: 0, regEndTime: null }, { tournamentRegEndTime: '' }],
  [{ tournamentStatus: 3, filterType: 3 }, { noOfPlacesPaid: 'TBD' }],
  [
    { tournamentStatus: 5, filterType: 3 },
    { noOfPlacesPaid: 12, tourWinAmount: '$ 5K' },
  ],
])('a ticket for %p shows %p', (overrides, expected) => {
  const entry = createTournamentEntry({ registrationStatus: 1, noOfPlacesPaid: 12, ...overrides })
  expect(createTournamentTicketTable(entry)).toMatchObject(expected)
})
