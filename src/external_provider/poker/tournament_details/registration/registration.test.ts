import { StaticKey } from '#poker/core/StaticKey'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { createDetailsRecord } from '#poker/services/tournament/testing/tournamentFixtures'
import { createConfirmation } from './confirmation'
import { getFooterContent } from './footerContent'
import { RegistrationController } from './RegistrationController'

type Change = Parameters<typeof createDetailsRecord>[0]
const createModel = (change: Change) => new DataHandler().createTournamentDetailsDataModel(createDetailsRecord(change))!
const TICKET = { tournmentCoinType: 8 }

beforeAll(() => void StaticKey.languageChangeUpdate())

test.each<[string, Change, string | undefined, string]>([
  ['during late registration', { details: { tournmentStatus: 8 } }, 'Late Reg', ''],
  ['without money', { registerType: 3 }, 'Deposit', 'Insufficient Funds Buy Chips to continue'],
  ['with a seat at a table', { joinNow: true, registerType: 2 }, 'Join Now', ''],
  ['with a ticket', { details: TICKET, ticketAvailable: true }, 'Ticket Available', ''],
  [
    'with a ticket and no offer',
    { details: TICKET, ticketAvailable: true, registerType: 0 },
    'REGISTER',
    'Ticket Available',
  ],
  ['without a ticket', { details: TICKET }, undefined, 'Ticket Not Available'],
  ['who registered with a ticket', { details: TICKET, registerType: 2 }, 'Unregister', ''],
])('the tournament footer shows the correct button and note to a player %s', (_case, change, button, note) =>
  expect(getFooterContent(createModel(change))).toEqual({ button, note }),
)

test('the tournament footer is hidden if there is nothing to offer', () => {
  expect(getFooterContent(createModel({ registerType: 4 }))).toBeUndefined()
  expect(getFooterContent(createModel({ details: TICKET, registerType: 0 }))).toBeUndefined()
})

test('the confirmation names the tournament and its price', () =>
  expect(createConfirmation(createModel({ details: { tournmentStatus: 8 } }))).toEqual({
    text: 'Are you sure you want to register this Evening Cup?',
    button: 'Register',
    buyIn: '$ 110',
  }))

const running = { reEntryTournament: 1, tournmentStatus: 3 }
test.each<[string, Change, string]>([
  ['a re-entry into a running tournament', { details: running, isRegisteredUser: 'true' }, '$ 100'],
  ['a first entry into a running tournament', { details: running }, '$ 110'],
  [
    'a re-entry during late registration',
    { details: { ...running, tournmentStatus: 8 }, isRegisteredUser: 'true' },
    '$ 110',
  ],
  [
    'a re-entry whose own price is unknown',
    { details: running, isRegisteredUser: 'true', infoResponse: { rebuyAmount: undefined } },
    '$ 110',
  ],
  ['a free re-entry', { details: running, isRegisteredUser: 'true', infoResponse: { rebuyAmount: 0 } }, '$ 0'],
])('the confirmation of %s shows its price', (_entry, change, price) =>
  expect(createConfirmation(createModel(change)).buyIn).toBe(price),
)

describe('the registration popup', () => {
  const openConfirmation = () => {
    const registration = new RegistrationController()
    registration.updateShowPopup(true)
    const view = registration.view.current
    if (view.kind !== 'confirming') throw new Error('The confirmation popup is closed')
    return { registration, confirmation: view.confirmation }
  }
  const response = { tournamentId: 812, message: 'Welcome' }
  const confirmRegistration = async (
    change: Change,
    serverResponse: typeof response | undefined,
    closesPopup = false,
  ) => {
    createModel(change)
    const { registration, confirmation } = openConfirmation()
    const done = registration.onRegistrationOkPress(confirmation, () => Promise.resolve(serverResponse))
    // Simulate a second press of the button on the page while the request is being sent.
    registration.updateShowPopup(true)
    expect(registration.view.current).toMatchObject({ kind: 'confirming', showLoader: true })
    if (closesPopup) registration.closePopUp()
    await done
    return registration.view.current
  }

  test('shows the response after registering, and closes after unregistering', async () => {
    expect(await confirmRegistration({ registerType: 1 }, response)).toEqual({ kind: 'result', message: 'Welcome' })
    expect(await confirmRegistration({ registerType: 2 }, response)).toEqual({ kind: 'idle' })
  })

  test('sends what the player confirmed, even if the tournament has changed since', async () => {
    createModel({ registerType: 1 })
    const { registration, confirmation } = openConfirmation()
    createModel({ registerType: 2 })
    const sent: number[] = []
    await registration.onRegistrationOkPress(confirmation, async (registerType) => {
      sent.push(registerType)
      expect(registration.view.current).toMatchObject({ confirmation: { button: 'Register' } })
      return response
    })
    expect([sent, registration.view.current]).toEqual([[1], { kind: 'result', message: 'Welcome' }])
  })

  test('shows an error instead of the spinner if the server does not respond', async () => {
    for (const registerType of [1, 2])
      expect(await confirmRegistration({ registerType }, undefined)).toMatchObject({
        kind: 'result',
        message: expect.any(String),
      })
  })

  test('stays closed if the response arrives after the player has closed the popup', async () => {
    expect(await confirmRegistration({ registerType: 1 }, response, true)).toEqual({ kind: 'idle' })
  })
})
