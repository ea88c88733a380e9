import type { TournamentSeed } from '../server/tournaments/seeds'
import { until } from '../src/shared/testing/until'
import { SocketInterceptor } from './SocketInterceptor'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const rebuyTournament: TournamentSeed = {
  name: 'Rush',
  kind: 6,
  seats: 2,
  maxEntries: 2,
  price: [10, 1],
  begins: 'full',
  chips: 100,
  levelMinutes: 100,
  rebuys: { until: 9, each: 9 },
}

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(
  async () =>
    void (harness = await startTestHarness({ pace: 0.1, tournamentSecond: 300, tournaments: [rebuyTournament] })),
)
afterAll(() => harness.close())

const getPopup = ({ page }: PlayerApp) => page.getByRole('dialog')
const confirmRebuy = (app: PlayerApp) => getPopup(app).getByRole('button', { name: 'Rebuy', exact: true }).click()
const getCallOrCheckButton = ({ page }: PlayerApp) => page.getByRole('button', { name: /^(Call|Check)/ }).first()

/** Waits for the table, then lets the opponent go all in with the better cards in every hand. */
async function loseEveryHand() {
  const { tournaments } = harness.server.lobby
  const table = await until(() => tournaments.getLiveTables()[0])
  const own = table.players.find(({ account }) => account.userName === 'buyer')!.seat
  const hand = {
    holeCards: { [own]: 'club_2,diamond_3', [1 - own]: 'spade_14,heart_14' },
    board: 'spade_13,club_12,heart_9,club_8,diamond_7',
    actions: { [1 - own]: ['allin'] },
  }
  table.options.hands = Array.from({ length: 9 }, () => hand)
}

test('a refused rebuy shows the reason and can be tried again', () =>
  harness.visit(async (app) => {
    const lines = await SocketInterceptor.intercept(app.page)
    const buyAtSecondTry = async (request: string, taken: string) => {
      lines.refuseNext(request)
      await app.waitForTextDuring(confirmRebuy(app), 'The table is busy.')
      await app.waitOutDoubleTap()
      await app.waitForTextDuring(confirmRebuy(app), taken)
      await getPopup(app).waitFor({ state: 'detached' })
    }
    await app.open()
    await app.signIn('buyer')
    await app.press('Tournaments')
    await app.page.getByRole('button', { name: /^Rush/ }).click()
    await app.press('Register')
    await getPopup(app).getByRole('button', { name: 'Register', exact: true }).click()
    await loseEveryHand()

    // A player can rebuy while they have no more chips than their starting stack.
    await getCallOrCheckButton(app).waitFor()
    await app.press('Menu')
    await app.page.getByRole('menuitem', { name: 'Rebuy' }).click()
    await buyAtSecondTry('RebuyRequest', 'Your new chips are on their way.')

    // A player without chips is offered a rebuy.
    const isAsked = () => app.page.getByText('Would you like to Rebuy?').isVisible()
    while (!(await isAsked()))
      await getCallOrCheckButton(app)
        .click({ timeout: 300 })
        .catch(() => {})
    const { tournament, roomId } = harness.server.lobby.tournaments.getLiveTables()[0]!
    const { entrants } = harness.server.lobby.tournaments.find(tournament!.tournamentId)!
    // Extends the offer, whose few seconds may be too short on a slow machine.
    entrants.find(({ bot }) => !bot)!.rebuyOfferSeconds = 1000
    // Without a connection the offer is hidden, because the answer couldn't be sent.
    const door = `1:${tournament!.tournamentId}T${roomId}`
    lines.closeNamespace(door)
    await app.waitForText('Reconnecting...')
    expect(await isAsked()).toBe(false)
    lines.restore(door)
    await app.waitForText('Would you like to Rebuy?')
    await buyAtSecondTry('RebuyAutoButtonRequest', 'chips. Good luck!')
  }))
