import { convertStampDate, convertToKLC, createTournamentTicketTable } from './tickets'
import { tournamentEntry } from './testing/lobby'

test.each([
  [500, 500],
  [999, 999],
  [1000, '1K'],
  [1005, '1K'],
  [1500, '1.5K'],
  [99_999, '100K'],
  [100_000, '1L'],
  [10_000_000, '1C'],
])('a prize of %d is written %p', (amount, text) => expect(convertToKLC(amount)).toBe(text))

test('times are those of the device', () => {
  expect(convertStampDate(new Date(2026, 2, 5, 21, 7).getTime())).toBe('05 Mar, 09:07 PM')
  expect(convertStampDate(new Date(2026, 2, 5, 0, 30).getTime())).toBe('05 Mar, 12:30 AM')
})

test('a device with another calendar names a day of that calendar', () => {
  const write = jest.spyOn(Date.prototype, 'toLocaleDateString')
  write.mockImplementation(function (this: Date, _locale, parts) {
    return new Intl.DateTimeFormat('fa-IR', parts).format(this)
  })
  expect(convertStampDate(new Date(2026, 2, 5, 21, 7).getTime())).toBe('۱۴ اسفند, 09:07 PM')
  write.mockRestore()
})

const HOUR = 3_600_000

test.each<[object, object]>([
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
])('a ticket for %p shows %p', (more, row) => {
  const entry = tournamentEntry({ registrationStatus: 1, noOfPlacesPaid: 12, ...more })
  expect(createTournamentTicketTable(entry)).toMatchObject(row)
})
