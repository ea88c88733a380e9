import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { DataHandler } from './DataHandler'
import { buildDetailsModel } from './detailsModel'
import { sanitizeSearch, fillterWithSerach } from './entries'
import { updatePercentageColor } from './prizes'
import { updateButtonData } from './registerButton'
import { createDetailsRecord } from './testing/tournamentFixtures'
import { toHoursAndMinutes, wrapData } from './texts'
import { parseLocalTime } from './times'

beforeAll(() => {
  void StaticKey.languageChangeUpdate()
  StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada' } as ProfileInfo
})

const buildModel = (change?: Parameters<typeof createDetailsRecord>[0]) =>
  buildDetailsModel(createDetailsRecord(change))
const createPlayers = (...names: string[]) => names.map((userName) => ({ userName, rank: 1, walletAmount: 500 }))
const tenNames = Array.from({ length: 10 }, (_, n) => `P${n}`)
const winners = [{ rank: 1, userName: 'Ada', prizeDetails: '650 65%' }]

test('moves the player to the top of a long list of tournament entries, but not of a short one', () => {
  const getEntryNames = (list: string[]) => {
    const { entries } = buildModel({ tournamentPlayerList: createPlayers(...list) })
    return Array.isArray(entries) && entries.map(({ userName }) => userName)
  }
  expect(getEntryNames([...tenNames.slice(1), 'Ada'])).toEqual([...tenNames.slice(1), 'Ada'])
  expect(getEntryNames([...tenNames, 'Ada'])).toEqual(['Ada', ...tenNames])
  expect(buildModel({ tournamentPlayerList: [] }).entries).toBe('No Entries Found')
})

test('a search for entries finds any part of a name and lists the player first', () => {
  const { entries } = buildModel({ tournamentPlayerList: createPlayers('Madame', 'Bo', 'Ada', 'Ada') })
  const search = (text: string) => fillterWithSerach(entries as never, text).map(({ userName }) => userName)
  expect(search('')).toEqual(['Ada', 'Madame', 'Bo'])
  expect(search('ADA')).toEqual(['Ada', 'Madame'])
  expect(search('bo')).toEqual(['Bo'])
  expect(sanitizeSearch('a é b')).toBe('ab')
  expect(sanitizeSearch('x'.repeat(21))).toHaveLength(20)
})

test.each([
  ['an ordinary tournament', {}, 2],
  ['a timer tournament', { details: { timerTournament: 1 } }, 'TBD'],
  ['a finished timer tournament', { details: { timerTournament: 1, tournmentStatus: 5 } }, 2],
  ['a tournament with flights but no prizes yet', { details: { multiDay: 1 }, tournamentPriceList: [] }, 'TBD'],
  [
    'a finished tournament with flights',
    { details: { multiDay: 1, tournmentStatus: 5 }, tournamentPriceList: [], tournamentWinnerList: winners },
    1,
  ],
])('returns the number of paid places for %s', (_what, change, places) => {
  const model = buildModel(change)
  expect([model.placesPaid, model.mainInfo.statusModel[1]?.winners?.value]).toEqual([places, places])
})

test('a satellite shows its prizes as tickets', () => {
  const parent = { id: 900, serverURL: 'localhost', tournamentName: 'Sunday Major' }
  const model = buildModel({ parentTournamentDetails: parent, prizeStructureData: { '2-9': { 1: 100 } } })
  expect(model.tournamentPrize).toBe('Ticket')
  expect(model.prizes.rows[0]).toMatchObject({ rank: '1', value: ' 650', percentage: '65%' })
  expect(model.payouts.brackets[0]?.rows).toEqual([{ place: 1, percent: 100, prize: 0 }])
  expect(model.parentTournamentDetails).toEqual([
    { tournamentId: 900, roomId: 900, serverURL: 'localhost', tournamentName: 'Sunday Major', gameId: 0 },
  ])
})

test('sorts payouts by number of entrants, not alphabetically', () => {
  const { payouts } = buildModel({ prizeStructureData: { '10-19': { 2: '33.33', 1: 66.67 }, '2-9': { 1: 100 } } })
  expect(payouts.brackets.map(({ rangeKey }) => rangeKey)).toEqual(['2-9', '10-19'])
  expect(payouts.brackets[1]?.rows).toEqual([
    { place: 1, percent: 66.67, prize: 666.7 },
    { place: 2, percent: '33.33', prize: 333.3 },
  ])
})

test.each([
  [{ rebuyCount: 9999 }, 0, 'Unlimited Rebuys until Level 6'],
  [{ rebuyCount: 3 }, 1, '3 Reentries until Level 6'],
  [{ rebuyCount: 0 }, 0, 'Rebuys available until 6'],
  [{ rebuyCount: 3, rebuyEndLevel: null }, 0, 'Rebuys available'],
  [{ rebuyAvailable: 0 }, 0, 'Rebuys not allowed'],
])('describes the rebuy rules for %j', (infoResponse, reEntryTournament, text) =>
  expect(buildModel({ infoResponse, details: { reEntryTournament } }).rebuyAvailableText).toBe(text),
)

test('the price of a tournament includes the bounty', () => {
  const details = {
    bountyTournament: '1',
    tournmentBountyAmount: '50',
    tournmentBountyEntryFee: 0.2,
    tournmentEntryFee: 0.1,
  }
  const model = buildModel({ details, infoResponse: { bountyTournament: 1, bountyAmount: 50, bountyEntryFee: 5 } })
  expect(model.totalBuyIn).toBe('$150.3')
  expect(model.mainInfo.statusModel[0]).toEqual({ buyIn: { heading: 'Buy-In(Bounty)', value: '$ 100.1(50.2)' } })
  expect(model.mainInfo.addonRebuyFeeModel).toEqual([
    { addonFee: { heading: 'Add-on Fee (Bounty)', value: 'N/A' } },
    { rebuyFee: { heading: 'Rebuy Fee (Bounty)', value: '$ 100(55)' } },
  ])
})

test('the tournament page shows dashes for starting values until the info record arrives', () => {
  const model = buildDetailsModel({ ...createDetailsRecord(), infoResponse: {} })
  expect(model.blinds).toEqual([])
  expect(model.mainInfo.startingChipsModel.flatMap(Object.values).map(({ value }) => value)).toEqual(['-', '-', '-'])
})

test('shortens a tournament description of more than 80 characters', () => {
  const getShownDescription = (length: number) =>
    buildModel({ details: { tournmentDesc: 'x'.repeat(length) } }).tournamentDesc
  expect(getShownDescription(80)).toHaveLength(80)
  expect(getShownDescription(81)).toBe(`${'x'.repeat(77)}...`)
})

test.each([
  // ticket entry, registration, can rejoin, has a ticket, status: expected label, id, has an OK button
  [true, 1, false, true, 1, 'Ticket Available', 5, true],
  [true, 1, true, false, 3, 'Join Now', 4, false],
  [true, 2, false, false, 1, 'Unregister', 2, true],
  [true, 3, false, false, 1, 'Ticket is Not Available', 3, true],
  [true, 4, false, false, 1, '', 4, false],
  [false, 1, false, false, 1, 'Register', 1, true],
  [false, 1, false, false, 8, 'Late Reg', 1, true],
  [false, 3, false, false, 1, 'Deposit', 3, true],
  [false, 3, true, false, 3, 'Join Now', 4, false],
  [false, 0, false, false, 1, '', 0, false],
])(
  'register button: ticket entry %p, registration %i, can rejoin %p, has a ticket %p, status %i',
  (isTicket, type, canRejoin, hasTicket, status, buttonText, id, showOkButton) =>
    expect(updateButtonData(type, canRejoin, hasTicket, isTicket ? 8 : 1, status)).toMatchObject({
      buttonText,
      id,
      showOkButton,
    }),
)

test('a registered player can unregister, even when a ticket is available', () => {
  const { buttonText } = buildModel({ registerType: 2, ticketAvailable: true, details: { tournmentCoinType: 8 } })
  expect(buttonText).toMatchObject({
    id: 2,
    buttonText: 'Unregister',
    popupText: 'Are you sure you want to unregister this ',
  })
})

test.each([
  [135, '2 Hours 15 Minutes'],
  [61, '1 Hour 1 Minute'],
  [60, '1 Hour'],
  [45, '45 Minutes'],
  [0, ''],
])('formats %i minutes as "%s"', (minutes, text) => expect(toHoursAndMinutes(minutes)).toBe(text))

test('converts a time with a UTC offset to local time, and leaves any other time unchanged', () => {
  const [plain, zoned] = ['Dec 05, 2025 18:30', 'Dec 05, 2025 18:30 -09:30']
  const buildShownModel = (tournmentStartTime: string) =>
    new DataHandler().createTournamentDetailsDataModel(createDetailsRecord({ details: { tournmentStartTime } }))!
  expect(buildShownModel(plain).tournamentStartTime).toBe(plain)
  const { tournamentStartTime, tournamentEndTime } = buildShownModel(zoned)
  expect([parseLocalTime(tournamentStartTime), tournamentEndTime]).toEqual([Date.UTC(2025, 11, 6, 4), undefined])
})

test('shortens long names of winners', () => {
  expect(wrapData('fifteen_letters')).toBe('fifteen_letters')
  expect(wrapData('sixteen__letters')).toBe('sixteen__...')
})

test('the colour of a prize depends on its share of the pool', () => {
  const colours = [61, 60, 35, 0].map((amount) => updatePercentageColor(100, amount))
  expect(new Set(colours).size).toBe(3)
  expect(colours[2]).toBe(colours[3])
  expect(updatePercentageColor(0, 5)).toBe(colours[0])
})
