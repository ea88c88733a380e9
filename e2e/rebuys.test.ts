import type { TournamentSeed } from '../server/tournaments/seeds'
import { until } from '../src/shared/testing/until'
import { Lines } from './Lines'
import { type PlayerApp, startVisits } from './PlayerApp'

const rush: TournamentSeed = {
  name: 'Rush',
  kind: 6,
  seats: 2,
  room: 2,
  price: [10, 1],
  begins: 'full',
  chips: 100,
  levelMinutes: 100,
  rebuys: { until: 9, each: 9 },
}

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => void (visits = await startVisits({ pace: 0.1, tournamentSecond: 300, tournaments: [rush] })))
afterAll(() => visits.close())

const popup = ({ page }: PlayerApp) => page.getByRole('dialog')
const buy = (app: PlayerApp) => popup(app).getByRole('button', { name: 'Rebuy', exact: true }).click()
const goesAlong = ({ page }: PlayerApp) => page.getByRole('button', { name: /^(Call|Check)/ }).first()

/** Once the table is there, its other player bets everything on the better hand, again and again. */
async function loseEveryHand() {
  const { tournaments } = visits.server.lobby
  const table = await until(() => tournaments.tables()[0])
  const own = table.players.find(({ account }) => account.userName === 'buyer')!.seat
  const hand = {
    holeCards: { [own]: 'club_2,diamond_3', [1 - own]: 'spade_14,heart_14' },
    board: 'spade_13,club_12,heart_9,club_8,diamond_7',
    actions: { [1 - own]: ['allin'] },
  }
  table.options.hands = Array.from({ length: 9 }, () => hand)
}

test('a refused rebuy says why and can be bought at the next press', () =>
  visits.visit(async (app) => {
    const lines = await Lines.of(app.page)
    const buyAtSecondTry = async (request: string, taken: string) => {
      lines.refuse(request)
      await app.readsAfter(buy(app), 'The table is busy.')
      await app.comesToRest()
      await app.readsAfter(buy(app), taken)
      await popup(app).waitFor({ state: 'detached' })
    }
    await app.open()
    await app.signIn('buyer')
    await app.press('Tournaments')
    await app.page.getByRole('button', { name: /^Rush/ }).click()
    await app.press('Register')
    await popup(app).getByRole('button', { name: 'Register', exact: true }).click()
    await loseEveryHand()

    // He asks for chips as long as he has no more than he began with.
    await goesAlong(app).waitFor()
    await app.press('Menu')
    await app.page.getByRole('menuitem', { name: 'Rebuy' }).click()
    await buyAtSecondTry('RebuyRequest', 'Your new chips are on their way.')

    // Without any he is asked.
    const isAsked = () => app.page.getByText('Would you like to Rebuy?').isVisible()
    while (!(await isAsked()))
      await goesAlong(app)
        .click({ timeout: 300 })
        .catch(() => {})
    const { tournament, roomId } = visits.server.lobby.tournaments.tables()[0]!
    const { entrants } = visits.server.lobby.tournaments.find(tournament!.tournamentId)!
    // On a loaded machine he may need longer than the few seconds that he has.
    entrants.find(({ bot }) => !bot)!.offer = 1000
    // Without a line he could not answer.
    const door = `1:${tournament!.tournamentId}T${roomId}`
    lines.break(door)
    await app.sees('Reconnecting...')
    expect(await isAsked()).toBe(false)
    lines.mend(door)
    await app.sees('Would you like to Rebuy?')
    await buyAtSecondTry('RebuyAutoButtonRequest', 'new chips. Good luck!')
  }))
