import type { Page } from 'playwright-core'
import { startMessage } from '../server/tournaments/seats'
import type { Desk } from './DeskVisits'
import { button, enter, exit, freshDesks, playAtHeron, playTournament } from './deskScene'

const { visit, server, seat } = freshDesks()

/** He says goodbye while nobody can hear it. */
async function exitWithoutLine(desk: Desk) {
  const { lines, heron } = await playAtHeron(desk)
  lines.break('1')
  await heron.getByText('Reconnecting...').waitFor()
  await exit(heron)
  await heron.getByText('Leaving the table...').waitFor()
  return { lines, heron }
}

const tile = (desk: Desk) => button(desk.lobby.page, 'Open table Heron')

test.each<[string, (heron: Page, desk: Desk) => Promise<unknown>]>([
  [
    'closed',
    async (heron, desk) => {
      await heron.close({ runBeforeUnload: true })
      await tile(desk).waitFor({ state: 'detached' })
    },
  ],
  [
    'loaded anew',
    async (heron) => {
      await heron.reload()
      await heron.getByText('Leaving the table...').waitFor()
    },
  ],
])('an exit that nobody has heard goes on when its window is %s', (_what, act) =>
  visit(async (desk) => {
    const { lines, heron } = await exitWithoutLine(desk)
    const { account } = seat()!
    const before = account.realBalance
    await act(heron, desk)
    expect(seat()).toBeDefined()
    lines.mend('1')
    await desk.until(() => !seat() && desk.windows().length === 1)
    // His hand may have been checked to its end, and won.
    const { stack } = server().tables.find(1)!.leftWith.get(account.userId)!
    expect(account.realBalance).toBe(before + stack / 100)
    await desk.lobby.sees('$ 1.25K')
    expect(desk.faults).toEqual([])
  }),
)

test('whoever takes his exit back sees in the lobby, too, that his hand goes on', () =>
  visit(async (desk) => {
    const { heron } = await exitWithoutLine(desk)
    await heron.close({ runBeforeUnload: true })
    await tile(desk).waitFor({ state: 'detached' })
    await desk.opens(button(desk.lobby.page, /^Heron/).click())
    await desk.until(async () => (await tile(desk).locator('img').count()) === 2)
  }))

/** He is called to the other table of his tournament. */
function callToOther() {
  const [, cup] = server().lobby.tournaments.around.all()
  const entrant = cup!.entrants.find(({ bot }) => !bot)!
  const other = cup!.tables.find((one) => one !== entrant.table)!
  entrant.table = other
  cup!.around.call(entrant.account, startMessage(cup!, other))
  return `${cup!.id}T${other.roomId}`
}

test('a player who is called to another table of his tournament goes there in the same window', () =>
  visit(async (desk) => {
    await enter(desk)
    const { at } = await playTournament(desk, /^Cup/)
    const other = callToOther()
    await desk.until(async () => (await at.evaluate(() => window.name)) === `game?${other}`)
    expect(desk.windows()).toHaveLength(3)
  }))

test('whoever is moved to a table that he watches has one window there, in which he plays on', () =>
  visit(async (desk) => {
    await enter(desk)
    const { details, at } = await playTournament(desk, /^Cup/)
    const [, cup] = server().lobby.tournaments.around.all()
    const entrant = cup!.entrants.find(({ bot }) => !bot)!
    const { account, table: from } = entrant
    const to = cup!.tables.find((table) => table !== from)!
    await details.getByRole('tab', { name: 'TABLES' }).click()
    const watching = await desk.opens(button(details, `Watch Table ${cup!.tables.indexOf(to) + 1}`).click())
    await watching.getByText('POT: ').first().waitFor()
    const shift = { tournamentId: cup!.id, tableId: from!.roomId, newTableId: to.roomId }
    // Whoever asks the server hears the same.
    entrant.table = to
    from!.tell(account.userId, { action: 'TournamentTableWindowRefreshResponse', ...shift })
    await desk.until(() => watching.isClosed())
    await at.getByText('POT: ').first().waitFor()
    expect(await at.evaluate(() => window.name)).toBe(`game?${cup!.id}T${to.roomId}`)
    expect(desk.faults).toEqual([])
  }))

test('a player who is called to another table has no closed one beside it', () =>
  visit(async (desk) => {
    await enter(desk)
    const { at } = await playTournament(desk, /^Cup/)
    await at.close({ runBeforeUnload: true })
    await button(desk.lobby.page, 'Open table').waitFor()
    const next = await desk.opens(Promise.resolve().then(callToOther))
    await next.getByText('POT: ').first().waitFor()
    expect(await desk.lobby.page.getByRole('button', { name: 'Open table Cup' }).count()).toBe(1)
  }))

test('a tournament that he has left comes back when he has pressed "Join Now", and not before', () =>
  visit(async (desk) => {
    const lines = await enter(desk)
    const { lobby } = desk
    const blink = async () => {
      lines.break('mainLobby')
      await lobby.sees('Reconnecting...')
      lines.mend('mainLobby')
      await lobby.page.getByText('Reconnecting...').waitFor({ state: 'detached' })
    }
    const { details, at } = await playTournament(desk, /^Duel/)
    await exit(at)
    await desk.until(() => desk.windows().length === 2)
    await blink()
    await lobby.page.waitForTimeout(1500)
    expect(desk.windows()).toHaveLength(2)

    // Nobody hears him there.
    const { id } = server().lobby.tournaments.around.all()[0]!
    await button(details, 'Join Now').waitFor()
    lines.silence(`1:${id}TD`)
    await button(details, 'Join Now').click()
    const back = await desk.opens(blink())
    await back.getByText('POT: ').first().waitFor()
    expect(desk.faults).toEqual([])
  }))

test('whoever only closes the window of his table is offered it again', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    await heron.close({ runBeforeUnload: true })
    const again = await desk.opens(desk.lobby.press('Open table'))
    await button(again, 'Fold').waitFor()
  }))

test('"Join Now" takes back an exit that nobody has heard', () =>
  visit(async (desk) => {
    const lines = await enter(desk)
    const { details, at } = await playTournament(desk, /^Duel/)
    const { id, tables } = server().lobby.tournaments.around.all()[0]!
    const door = `1:${id}T${tables[0]!.roomId}`
    lines.break(door)
    await at.getByText('Reconnecting...').waitFor()
    await exit(at)
    await at.getByText('Leaving the table...').waitFor()
    await button(details, 'Join Now').click()
    await at.getByText('Leaving the table...').waitFor({ state: 'detached' })
    lines.mend(door)
    await button(at, 'Fold').waitFor()
    await at.waitForTimeout(1000)
    // The next exit holds.
    await exit(at)
    await desk.until(() => desk.windows().length === 2)
  }))
