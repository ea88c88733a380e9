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
  ['registered by ticket', { details: TICKET, registerType: 2, ticketAvailable: true }, 'Unregister', ''],
])('the tournament footer for a player %s', (_who, change, button, note) =>
  expect(getFooterContent(createModel(change))).toEqual({ button, note }),
)

test('the tournament footer is hidden if there is nothing to offer', () => {
  expect(getFooterContent(createModel({ registerType: 4 }))).toBeUndefined()
  expect(getFooterContent(createModel({ details: TICKET, registerType: 0 }))).toBeUndefined()
})

test('the confirmation shows the price of the tournament or, for a re-entry, the price of a rebuy', () => {
  const question = { text: 'Are you sure you want to register this Evening Cup?', button: 'Register', buyIn: '$ 110' }
  expect(createConfirmation(createModel({ details: { tournmentStatus: 8 } }))).toEqual(question)
  const back = { details: { reEntryTournament: 1, tournmentStatus: 3 }, isRegisteredUser: 'true' } as const
  expect(createConfirmation(createModel(back)).buyIn).toBe('$ 100')
})

describe('the registration popup', () => {
  const asked = () => {
    const registration = new RegistrationController()
    registration.updateShowPopup(true)
    const view = registration.view.current
    if (view.kind !== 'confirming') throw new Error('Nothing was asked')
    return { registration, question: view.question }
  }
  const answer = { tournamentId: 812, message: 'Welcome' }
  const send = async (change: Change, reply: typeof answer | undefined, leave = false) => {
    createModel(change)
    const { registration, question } = asked()
    const done = registration.onRegistrationOkPress(question, () => Promise.resolve(reply))
    // The player may press the button on the page again while the request is being sent.
    registration.updateShowPopup(true)
    expect(registration.view.current).toMatchObject({ kind: 'confirming', showLoader: true })
    if (leave) registration.closePopUp()
    await done
    return registration.view.current
  }

  test('shows the response after registering, and closes after unregistering', async () => {
    expect(await send({ registerType: 1 }, answer)).toEqual({ kind: 'result', message: 'Welcome' })
    expect(await send({ registerType: 2 }, answer)).toEqual({ kind: 'idle' })
  })

  test('sends what the player confirmed, even if the tournament has changed since', async () => {
    createModel({ registerType: 1 })
    const { registration, question } = asked()
    createModel({ registerType: 2 })
    const sent: number[] = []
    await registration.onRegistrationOkPress(question, async (registerType) => {
      sent.push(registerType)
      expect(registration.view.current).toMatchObject({ question: { button: 'Register' } })
      return answer
    })
    expect([sent, registration.view.current]).toEqual([[1], { kind: 'result', message: 'Welcome' }])
  })

  test('shows an error instead of the spinner if the server does not respond', async () => {
    for (const registerType of [1, 2])
      expect(await send({ registerType }, undefined)).toMatchObject({ kind: 'result', message: expect.any(String) })
  })

  test('stays closed if the response arrives after the player has closed the popup', async () => {
    expect(await send({ registerType: 1 }, answer, true)).toEqual({ kind: 'idle' })
  })
})
