import { StaticKey } from '#poker/core/StaticKey'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { recordWith } from '#poker/services/tournament/testing/scene'
import { confirmation } from './confirmation'
import { footerContent } from './footerContent'
import { RegistrationController } from './RegistrationController'

type Change = Parameters<typeof recordWith>[0]
const modelWith = (change: Change) => new DataHandler().createTournamentDetailsDataModel(recordWith(change))!
const TICKET = { tournmentCoinType: 8 }

beforeAll(() => void StaticKey.languageChangeUpdate())

test.each<[string, Change, string | undefined, string]>([
  ['late', { details: { tournmentStatus: 8 } }, 'Late Reg', ''],
  ['without money', { registerType: 3 }, 'Deposit', 'Insufficient Funds Buy Chips to continue'],
  ['at his table', { joinNow: true, registerType: 2 }, 'Join Now', ''],
  ['with a ticket', { details: TICKET, ticketAvailable: true }, 'Ticket Available', ''],
  [
    'with a ticket and no offer',
    { details: TICKET, ticketAvailable: true, registerType: 0 },
    'REGISTER',
    'Ticket Available',
  ],
  ['without a ticket', { details: TICKET }, undefined, 'Ticket Not Available'],
  ['registered by ticket', { details: TICKET, registerType: 2, ticketAvailable: true }, 'Unregister', ''],
])('a player %s', (_who, change, button, note) => expect(footerContent(modelWith(change))).toEqual({ button, note }))

test('with nothing to offer there is no bar', () => {
  expect(footerContent(modelWith({ registerType: 4 }))).toBeUndefined()
  expect(footerContent(modelWith({ details: TICKET, registerType: 0 }))).toBeUndefined()
})

test('the question names the tournament and its price; who comes back pays a rebuy', () => {
  const question = { text: 'Are you sure you want to register this Evening Cup?', button: 'Register', buyIn: '$ 110' }
  expect(confirmation(modelWith({ details: { tournmentStatus: 8 } }))).toEqual(question)
  const back = { details: { reEntryTournament: 1, tournmentStatus: 3 }, isRegisteredUser: 'true' } as const
  expect(confirmation(modelWith(back)).buyIn).toBe('$ 100')
})

describe('asking the server', () => {
  const asked = () => {
    const registration = new RegistrationController()
    registration.updateShowPopup(true)
    const view = registration.view.current
    if (view.kind !== 'confirming') throw new Error('Nothing was asked')
    return { registration, question: view.question }
  }
  const answer = { tournamentId: 812, message: 'Welcome' }
  const send = async (change: Change, reply: typeof answer | undefined, leave = false) => {
    modelWith(change)
    const { registration, question } = asked()
    const done = registration.onRegistrationOkPress(question, () => Promise.resolve(reply))
    // The page's own button may still be in reach.
    registration.updateShowPopup(true)
    expect(registration.view.current).toMatchObject({ kind: 'confirming', showLoader: true })
    if (leave) registration.closePopUp()
    await done
    return registration.view.current
  }

  test('who enters reads the answer, who leaves sees the button change', async () => {
    expect(await send({ registerType: 1 }, answer)).toEqual({ kind: 'result', message: 'Welcome' })
    expect(await send({ registerType: 2 }, answer)).toEqual({ kind: 'idle' })
  })

  test('what is sent is what was asked, also when the tournament has gone on meanwhile', async () => {
    modelWith({ registerType: 1 })
    const { registration, question } = asked()
    modelWith({ registerType: 2 })
    const sent: number[] = []
    await registration.onRegistrationOkPress(question, async (registerType) => {
      sent.push(registerType)
      expect(registration.view.current).toMatchObject({ question: { button: 'Register' } })
      return answer
    })
    expect([sent, registration.view.current]).toEqual([[1], { kind: 'result', message: 'Welcome' }])
  })

  test('no answer is told in both cases, and the spinner goes', async () => {
    for (const registerType of [1, 2])
      expect(await send({ registerType }, undefined)).toMatchObject({ kind: 'result', message: expect.any(String) })
  })

  test('an answer to a question that is gone opens nothing', async () => {
    expect(await send({ registerType: 1 }, answer, true)).toEqual({ kind: 'idle' })
  })
})
