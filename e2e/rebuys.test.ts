import type { TournamentSeed } from '../server/tournaments/seeds'
import { until } from '../src/shared/testing/until'
import { SocketInterceptor } from './SocketInterceptor'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const rebuyTournament: TournamentSeed = {
  name: 'Rush',
  kind: 6,
  seats: 2,
  room: 2,
  price: [10, 1],
  begins: 'full',
  chips: 100,
  levelMinutes: 100,
  rebuys: { until: 9, each: 9 },
  addOn: true,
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

async function registerForTournament(app: PlayerApp, userName: string) {
  await app.open()
  await app.signIn(userName)
  await app.press('Tournaments')
  await app.page.getByRole('button', { name: /^Rush, REGISTER/ }).click()
  await app.press('Register')
  await getPopup(app).getByRole('button', { name: 'Register', exact: true }).click()
}

/** Waits for the table, then lets the opponent go all in with the better cards in the next nine hands. */
async function letOpponentWin() {
  const { tournaments } = harness.server.lobby
  const table = await until(() => tournaments.getLiveTables()[0])
  const playerSeat = table.players.find(({ account }) => account.userName === 'buyer')!.seat
  const hand = {
    holeCards: { [playerSeat]: 'club_2,diamond_3', [1 - playerSeat]: 'spade_14,heart_14' },
    board: 'spade_13,club_12,heart_9,club_8,diamond_7',
    actions: { [1 - playerSeat]: ['allin'] },
  }
  table.options.hands = Array.from({ length: 9 }, () => hand)
}

test('a refused rebuy shows the reason and can be tried again', () =>
  harness.visit(async (app) => {
    const interceptor = await SocketInterceptor.intercept(app.page)
    const rebuyAtSecondTry = async (request: string, successText: string) => {
      interceptor.refuseNext(request)
      await app.waitForTextDuring(confirmRebuy(app), 'The table is busy.')
      await app.waitOutDoubleTap()
      await app.waitForTextDuring(confirmRebuy(app), successText)
      await getPopup(app).waitFor({ state: 'detached' })
    }
    await registerForTournament(app, 'buyer')
    await letOpponentWin()

    // Rebuy from the menu, which is possible while the player has no more chips than the starting stack.
    await getCallOrCheckButton(app).waitFor()
    await app.press('Menu')
    await app.page.getByRole('menuitem', { name: 'Rebuy' }).click()
    await rebuyAtSecondTry('RebuyRequest', 'Your new chips are on their way.')

    // A player without chips is offered a rebuy.
    const isRebuyOffered = () => app.page.getByText('Would you like to Rebuy?').isVisible()
    while (!(await isRebuyOffered()))
      await getCallOrCheckButton(app)
        .click({ timeout: 300 })
        .catch(() => {})
    const { tournament, roomId } = harness.server.lobby.tournaments.getLiveTables()[0]!
    const { entrants } = harness.server.lobby.tournaments.find(tournament!.tournamentId)!
    // Give the player more time for the offer, because the usual few seconds may be too short on a slow machine.
    entrants.find(({ bot }) => !bot)!.offer = 1000
    // Without a connection the offer is hidden, because the answer couldn't be sent.
    const namespace = `1:${tournament!.tournamentId}T${roomId}`
    interceptor.closeNamespace(namespace)
    await app.waitForText('Reconnecting...')
    expect(await isRebuyOffered()).toBe(false)
    interceptor.restore(namespace)
    await app.waitForText('Would you like to Rebuy?')
    await rebuyAtSecondTry('RebuyAutoButtonRequest', 'chips. Good luck!')
  }))

test('on a low screen, "Betting Options" stays in view below the settings of a tournament with rebuys', () =>
  harness.visit(async (app) => {
    await registerForTournament(app, 'owner')
    await getCallOrCheckButton(app).waitFor()
    await app.page.setViewportSize({ width: 640, height: 304 })
    await app.press('Settings')
    await app.page.getByRole('switch', { name: 'Double Rebuy' }).waitFor()
    const { y, height } = (await app.button('Betting Options').boundingBox())!
    expect(y + height).toBeLessThanOrEqual(304)
  }))
