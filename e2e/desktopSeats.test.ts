import type { Page } from 'playwright-core'
import { createTableStartMessage } from '../server/tournaments/seats'
import type { DesktopPlayer } from './DesktopPlayer'
import { getButton, signInToLobby, exitTable, setUpDesktopTests, playAtHeron, joinTournament } from './desktopSetup'

const { visit, server, seat } = setUpDesktopTests()

/** Leaves a table while its connection is down. */
async function exitWhileDisconnected(desk: DesktopPlayer) {
  const { lines, heron } = await playAtHeron(desk)
  lines.closeNamespace('1')
  await heron.getByText('Reconnecting...').waitFor()
  await exitTable(heron)
  await heron.getByText('Leaving the table...').waitFor()
  return { lines, heron }
}

const getTile = (desk: DesktopPlayer) => getButton(desk.lobby.page, 'Open table Heron')

test.each<[string, (heron: Page, desk: DesktopPlayer) => Promise<unknown>]>([
  [
    'closed',
    async (heron, desk) => {
      await heron.close({ runBeforeUnload: true })
      await getTile(desk).waitFor({ state: 'detached' })
    },
  ],
  [
    'reloaded',
    async (heron) => {
      await heron.reload()
      await heron.getByText('Leaving the table...').waitFor()
    },
  ],
])('a player leaves a disconnected table after it has reconnected, even if its window is %s', (_what, act) =>
  visit(async (desk) => {
    const { lines, heron } = await exitWhileDisconnected(desk)
    const { account } = seat()!
    const before = account.realBalance
    await act(heron, desk)
    expect(seat()).toBeDefined()
    lines.restore('1')
    await desk.until(() => !seat() && desk.windows().length === 1)
    // The player's stack includes the pot if they have won the hand.
    const { stack } = server().tables.find(1)!.formerPlayers.get(account.userId)!
    expect(account.realBalance).toBe(before + stack / 100)
    await desk.lobby.waitForText('$ 1.25K')
    expect(desk.pageErrors).toEqual([])
  }),
)

test('a player who reopens a table before the server has received their exit sees the cards on its lobby tile', () =>
  visit(async (desk) => {
    const { heron } = await exitWhileDisconnected(desk)
    await heron.close({ runBeforeUnload: true })
    await getTile(desk).waitFor({ state: 'detached' })
    await desk.waitForNewWindow(getButton(desk.lobby.page, /^Heron/).click())
    await desk.until(async () => (await getTile(desk).locator('img').count()) === 2)
  }))

/** Moves the player to the other table of the tournament. */
function movePlayerToOtherTable() {
  const [, cup] = server().lobby.tournaments.sharedContext.getTournaments()
  const entrant = cup!.entrants.find(({ bot }) => !bot)!
  const other = cup!.tables.find((one) => one !== entrant.table)!
  entrant.table = other
  cup!.context.sendTableStart(entrant.account, createTableStartMessage(cup!, other))
  return `${cup!.id}T${other.roomId}`
}

test('a player who is moved to another table of a tournament stays in the same window', () =>
  visit(async (desk) => {
    await signInToLobby(desk)
    const { at } = await joinTournament(desk, /^Cup/)
    const other = movePlayerToOtherTable()
    await desk.until(async () => (await at.evaluate(() => window.name)) === `game?${other}`)
    expect(desk.windows()).toHaveLength(3)
  }))

test('a player who is moved to a table that they are watching continues there in a single window', () =>
  visit(async (desk) => {
    await signInToLobby(desk)
    const { details, at } = await joinTournament(desk, /^Cup/)
    const [, cup] = server().lobby.tournaments.sharedContext.getTournaments()
    const entrant = cup!.entrants.find(({ bot }) => !bot)!
    const { account, table: from } = entrant
    const to = cup!.tables.find((table) => table !== from)!
    await details.getByRole('tab', { name: 'TABLES' }).click()
    const watching = await desk.waitForNewWindow(
      getButton(details, `Watch Table ${cup!.tables.indexOf(to) + 1}`).click(),
    )
    await watching.getByText('POT: ').first().waitFor()
    const shift = { tournamentId: cup!.id, tableId: from!.roomId, newTableId: to.roomId }
    // Update the server's record too, because the app will ask the server for the player's table.
    entrant.table = to
    from!.sendTo(account.userId, { action: 'TournamentTableWindowRefreshResponse', ...shift })
    await desk.until(() => watching.isClosed())
    await at.getByText('POT: ').first().waitFor()
    expect(await at.evaluate(() => window.name)).toBe(`game?${cup!.id}T${to.roomId}`)
    expect(desk.pageErrors).toEqual([])
  }))

test('a player who is moved to another table no longer sees the closed one in the lobby', () =>
  visit(async (desk) => {
    await signInToLobby(desk)
    const { at } = await joinTournament(desk, /^Cup/)
    await at.close({ runBeforeUnload: true })
    await getButton(desk.lobby.page, 'Open table').waitFor()
    const next = await desk.waitForNewWindow(Promise.resolve().then(movePlayerToOtherTable))
    await next.getByText('POT: ').first().waitFor()
    expect(await desk.lobby.page.getByRole('button', { name: 'Open table Cup' }).count()).toBe(1)
  }))

test('a tournament table that the player has left opens again only after "Join Now"', () =>
  visit(async (desk) => {
    const lines = await signInToLobby(desk)
    const { lobby } = desk
    const blink = async () => {
      lines.closeNamespace('mainLobby')
      await lobby.waitForText('Reconnecting...')
      lines.restore('mainLobby')
      await lobby.page.getByText('Reconnecting...').waitFor({ state: 'detached' })
    }
    const { details, at } = await joinTournament(desk, /^Duel/)
    await exitTable(at)
    await desk.until(() => desk.windows().length === 2)
    await blink()
    await lobby.page.waitForTimeout(1500)
    expect(desk.windows()).toHaveLength(2)

    // Freeze the connection, so that the server doesn't receive the "Join Now" request.
    const { id } = server().lobby.tournaments.sharedContext.getTournaments()[0]!
    await getButton(details, 'Join Now').waitFor()
    lines.freeze(`1:${id}TD`)
    await getButton(details, 'Join Now').click()
    const back = await desk.waitForNewWindow(blink())
    await back.getByText('POT: ').first().waitFor()
    expect(desk.pageErrors).toEqual([])
  }))

test('a player who closes a table window without leaving the table can reopen it from the lobby', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    await heron.close({ runBeforeUnload: true })
    const again = await desk.waitForNewWindow(desk.lobby.press('Open table'))
    await getButton(again, 'Fold').waitFor()
  }))

test('"Join Now" cancels an exit that the server has not received', () =>
  visit(async (desk) => {
    const lines = await signInToLobby(desk)
    const { details, at } = await joinTournament(desk, /^Duel/)
    const { id, tables } = server().lobby.tournaments.sharedContext.getTournaments()[0]!
    const door = `1:${id}T${tables[0]!.roomId}`
    lines.closeNamespace(door)
    await at.getByText('Reconnecting...').waitFor()
    await exitTable(at)
    await at.getByText('Leaving the table...').waitFor()
    await getButton(details, 'Join Now').click()
    await at.getByText('Leaving the table...').waitFor({ state: 'detached' })
    lines.restore(door)
    await getButton(at, 'Fold').waitFor()
    await at.waitForTimeout(1000)
    // The player can still leave the table afterwards.
    await exitTable(at)
    await desk.until(() => desk.windows().length === 2)
  }))
