import type { Page } from 'playwright-core'
import type { TournamentSeed } from '../server/tournaments/seeds'
import { startMessage } from '../server/tournaments/seats'
import { type Desk, startDesk } from './DeskVisits'

const table = {
  roomId: 1,
  name: 'Heron',
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 2,
  smallBlind: 1,
  bigBlind: 2,
  minBuyIn: 40,
  maxBuyIn: 200,
  bots: 1,
  pace: 0.3,
  turnSeconds: 300,
} as const

const duel: TournamentSeed = {
  name: 'Duel',
  kind: 6,
  seats: 2,
  room: 2,
  price: [10, 1],
  begins: 'full',
  levelMinutes: 9999,
}

let visits: Awaited<ReturnType<typeof startDesk>>
beforeEach(async () => {
  visits = await startDesk({
    tables: [table, { ...table, roomId: 2, name: 'Osprey' }],
    tournaments: [duel, { ...duel, name: 'Cup', room: 4 }],
    changesPerSecond: 5,
    tournamentSecond: 100,
  })
})
afterEach(() => visits.close())

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first()
const seat = () => visits.server.tables.find(1)!.players.find(({ bot }) => !bot)

async function enter(desk: Desk) {
  const lines = await desk.lines()
  await desk.lobby.open('/desktop')
  await desk.lobby.signIn('desk')
  await desk.lobby.isAtTables()
  return lines
}

/** He sits at Heron, in a window of its own. */
async function playAtHeron(desk: Desk) {
  const lines = await enter(desk)
  return { lines, heron: await sitAt(desk, /^Heron/) }
}

/** Gives the table's window once it is his turn. */
async function sitAt(desk: Desk, name: RegExp) {
  const page = await desk.opens(button(desk.lobby.page, name).click())
  await button(page, /^Take seat/).click()
  await button(page, 'Buyin').click()
  await button(page, 'Fold').waitFor()
  return page
}

async function exit(page: Page) {
  await button(page, 'Menu').click()
  await page.getByText('Exit table', { exact: true }).click()
  await button(page, 'Yes').click()
}

/** He says goodbye while nobody can hear it. */
async function exitWithoutLine(desk: Desk) {
  const { lines, heron } = await playAtHeron(desk)
  lines.break('1')
  await heron.getByText('Reconnecting...').waitFor()
  await exit(heron)
  await heron.getByText('Leaving the table...').waitFor()
  return { lines, heron }
}

test.each<[string, (heron: Page) => Promise<unknown>]>([
  ['closed', (heron) => heron.close({ runBeforeUnload: true })],
  ['loaded anew', (heron) => heron.reload()],
])('an exit that nobody has heard goes on when its window is %s', (_what, act) =>
  visits.visit(async (desk) => {
    const { lines, heron } = await exitWithoutLine(desk)
    const { account, stack } = seat()!
    const before = account.realBalance
    await act(heron)
    await desk.lobby.page.waitForTimeout(3000)
    expect(seat()).toBeDefined()
    lines.mend('1')
    await desk.until(() => !seat() && desk.windows().length === 1)
    expect(account.realBalance).toBe(before + stack / 100)
    await desk.lobby.sees('$ 1.25K')
    expect(desk.faults).toEqual([])
  }),
)

test('whoever takes his exit back sees in the lobby, too, that his hand goes on', () =>
  visits.visit(async (desk) => {
    const { heron } = await exitWithoutLine(desk)
    await heron.close({ runBeforeUnload: true })
    const tile = button(desk.lobby.page, 'Open table Heron')
    await tile.waitFor({ state: 'detached' })
    await desk.opens(button(desk.lobby.page, /^Heron/).click())
    await desk.until(async () => (await tile.locator('img').count()) === 2)
  }))

/** It begins as soon as he has registered. */
async function playTournament(desk: Desk, name: RegExp) {
  await desk.lobby.press('Tournaments')
  const details = await desk.opens(button(desk.lobby.page, name).click())
  await button(details, 'Register').click()
  const at = await desk.opens(details.getByRole('dialog').getByRole('button', { name: 'Register' }).click())
  await button(details, 'Okay').click()
  await at.getByText('POT: ').first().waitFor()
  return { details, at }
}

/** He is called to the other table of his tournament. */
function callToOther() {
  const [, cup] = visits.server.lobby.tournaments.around.all()
  const entrant = cup!.entrants.find(({ bot }) => !bot)!
  const other = cup!.tables.find((one) => one !== entrant.table)!
  entrant.table = other
  cup!.around.call(entrant.account, startMessage(cup!, other))
  return `${cup!.id}T${other.roomId}`
}

test('a player who is called to another table of his tournament goes there in the same window', () =>
  visits.visit(async (desk) => {
    await enter(desk)
    const { at } = await playTournament(desk, /^Cup/)
    const other = callToOther()
    await desk.until(async () => (await at.evaluate(() => window.name)) === `game?${other}`)
    expect(desk.windows()).toHaveLength(3)
  }))

test('a player who is called to another table has no closed one beside it', () =>
  visits.visit(async (desk) => {
    await enter(desk)
    const { at } = await playTournament(desk, /^Cup/)
    await at.close({ runBeforeUnload: true })
    await button(desk.lobby.page, 'Open table').waitFor()
    const next = await desk.opens(Promise.resolve().then(callToOther))
    await next.getByText('POT: ').first().waitFor()
    expect(await desk.lobby.page.getByRole('button', { name: 'Open table Cup' }).count()).toBe(1)
  }))

test('a tournament that he has left comes back when he has pressed "Join Now", and not before', () =>
  visits.visit(async (desk) => {
    const lines = await enter(desk)
    const { lobby } = desk
    const blink = async () => {
      lines.break('mainLobby')
      await lobby.sees('Reconnecting...')
      lines.mend('mainLobby')
      await lobby.page.getByText('Reconnecting...').waitFor({ state: 'detached' })
      await lobby.page.waitForTimeout(2000)
    }
    const { details, at } = await playTournament(desk, /^Duel/)
    await exit(at)
    await desk.until(() => desk.windows().length === 2)
    await blink()
    expect(desk.windows()).toHaveLength(2)

    // Nobody hears him there.
    const { id } = visits.server.lobby.tournaments.around.all()[0]!
    await button(details, 'Join Now').waitFor()
    lines.silence(`1:${id}TD`)
    await button(details, 'Join Now').click()
    const back = await desk.opens(blink())
    await back.getByText('POT: ').first().waitFor()
    expect(desk.faults).toEqual([])
  }))

test('whoever only closes the window of his table is offered it again', () =>
  visits.visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    await heron.close({ runBeforeUnload: true })
    const again = await desk.opens(desk.lobby.press('Open table'))
    await button(again, 'Fold').waitFor()
  }))

test.each([
  ['in front', 0],
  ['to which he has turned himself', 1],
])(
  'once he has acted at the table %s, the one that waits for him comes forward, though the lobby has no line',
  (_which, place) =>
    visits.visit(async (desk) => {
      const { lines, heron } = await playAtHeron(desk)
      const tables = [heron, await sitAt(desk, /^Osprey/)]
      lines.break('mainLobby')
      await desk.lobby.sees('Reconnecting...')
      const isRaised = tables[1 - place]!.evaluate(() => new Promise<void>((raised) => (window.focus = raised)))
      await button(tables[place]!, /^(Call|Check)/).click()
      await isRaised
    }),
)

/** Gives the function that tells how often the window has been brought forward since. */
async function watchRaises(page: Page) {
  const raises = await page.evaluateHandle(() => {
    const count = { raised: 0 }
    window.focus = () => {
      count.raised++
    }
    return count
  })
  return () => raises.evaluate(({ raised }) => raised)
}

test('a blink of its line brings no table forward, and none loses its place behind the one where he acts', () =>
  visits.visit(async (desk) => {
    const { lines, heron } = await playAtHeron(desk)
    const osprey = await sitAt(desk, /^Osprey/)
    const raises = [await watchRaises(heron), await watchRaises(osprey)]
    lines.break('2')
    await osprey.getByText('Reconnecting...').waitFor()
    lines.mend('2')
    await button(osprey, 'Fold').waitFor()
    await osprey.waitForTimeout(1500)
    expect(await Promise.all(raises.map((count) => count()))).toEqual([0, 0])
    await button(heron, /^(Call|Check)/).click()
    await desk.until(async () => (await raises[1]!()) > 0)
  }))

test('a table that "Join Now" has opened waits like all others until he has acted', () =>
  visits.visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const { details, at: first } = await playTournament(desk, /^Duel/)
    await first.close({ runBeforeUnload: true })
    const at = await desk.opens(button(details, 'Join Now').click())
    await button(at, 'Fold').waitFor()
    const raises = await watchRaises(at)
    await button(at, /^(Call|Check)/).click()
    await button(at, 'Fold').waitFor({ state: 'detached' })
    await button(at, 'Fold').waitFor()
    await at.waitForTimeout(500)
    expect(await raises()).toBe(0)
    await button(heron, /^(Call|Check)/).click()
    await desk.until(async () => (await raises()) > 0)
  }))

test('"Join Now" takes back an exit that nobody has heard', () =>
  visits.visit(async (desk) => {
    const lines = await enter(desk)
    const { details, at } = await playTournament(desk, /^Duel/)
    const { id, tables } = visits.server.lobby.tournaments.around.all()[0]!
    const door = `1:${id}T${tables[0]!.roomId}`
    lines.break(door)
    await at.getByText('Reconnecting...').waitFor()
    await exit(at)
    await at.getByText('Leaving the table...').waitFor()
    await button(details, 'Join Now').click()
    await at.getByText('Leaving the table...').waitFor({ state: 'detached' })
    lines.mend(door)
    await at.getByText('POT: ').first().waitFor()
    await at.waitForTimeout(2000)
    // The next exit holds.
    await exit(at)
    await desk.until(() => desk.windows().length === 2)
  }))

test('"Auto muck" stays on, and off, when another window saves a setting', () =>
  visits.visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await sitAt(desk, /^Osprey/)
    const saved = () => seat()!.account.preferences
    const press = async (page: Page, name: string) => {
      await button(page, 'Settings').click()
      await page.getByRole('switch', { name }).click()
      await page.mouse.click(5, 5)
      await page.getByRole('dialog').waitFor({ state: 'detached' })
    }
    await press(heron, 'Auto muck')
    await desk.until(() => saved().autoMuck === 1)
    await press(osprey, 'Hand Strength')
    await desk.until(() => saved().showHandStrength === 0)
    expect(saved().autoMuck).toBe(1)
    await press(osprey, 'Auto muck')
    await desk.until(() => saved().autoMuck === 0)
    await press(heron, 'Hand Strength')
    await desk.until(() => saved().showHandStrength === 1)
    expect(saved().autoMuck).toBe(0)
  }))

test('a session that has ended is told in every window', () =>
  visits.visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    await desk.lobby.press('Tournaments')
    const details = await desk.opens(button(desk.lobby.page, /^Duel/).click())
    await button(details, 'Register').waitFor()
    const { accounts, lobby } = visits.server
    for (const { session } of lobby.clients) accounts.signOut(session)
    for (const page of [heron, details]) await page.getByText('session has been expired').waitFor()
    expect(await details.getByText('Communication problem').count()).toBe(0)
    await button(heron, 'Okay').click()
    await desk.until(() => desk.windows().length === 1)
    await desk.lobby.press('Okay')
    await desk.lobby.isAtSignIn()
  }))
