import type { Page } from 'playwright-core'
import { createTableStartMessage } from '../server/tournaments/seats'
import type { DesktopPlayer } from './DesktopPlayer'
import { getButton, signInToLobby, exitTable, setUpDesktopTests, playAtHeron, joinTournament } from './desktopSetup'

const { visit, getServer, getSeatedPlayer } = setUpDesktopTests()

/** Leaves a table while its connection is down. */
async function exitWhileDisconnected(player: DesktopPlayer) {
  const { interceptor, heron } = await playAtHeron(player)
  interceptor.closeNamespace('1')
  await heron.getByText('Reconnecting...').waitFor()
  await exitTable(heron)
  await heron.getByText('Leaving the table...').waitFor()
  return { interceptor, heron }
}

const getTile = (player: DesktopPlayer) => getButton(player.lobby.page, 'Open table Heron')

test.each<[string, (heron: Page, player: DesktopPlayer) => Promise<unknown>]>([
  [
    'closed',
    async (heron, player) => {
      await heron.close({ runBeforeUnload: true })
      await getTile(player).waitFor({ state: 'detached' })
    },
  ],
  [
    'reloaded',
    async (heron) => {
      await heron.reload()
      await heron.getByText('Leaving the table...').waitFor()
    },
  ],
])('a player leaves a disconnected table after it has reconnected, even if its window is %s', (_case, removeWindow) =>
  visit(async (player) => {
    const { interceptor, heron } = await exitWhileDisconnected(player)
    const { account } = getSeatedPlayer()!
    const balanceBefore = account.realBalance
    await removeWindow(heron, player)
    expect(getSeatedPlayer()).toBeDefined()
    interceptor.restore('1')
    await player.until(() => !getSeatedPlayer() && player.windows().length === 1)
    // Read the final stack from the server, because the player may have won the hand in the meantime.
    const { stack } = getServer().tables.find(1)!.formerPlayers.get(account.userId)!
    expect(account.realBalance).toBe(balanceBefore + stack / 100)
    await player.lobby.waitForText('$ 1.25K')
    expect(player.pageErrors).toEqual([])
  }),
)

test('a player who reopens a table before the server has received their exit sees the cards on its lobby tile', () =>
  visit(async (player) => {
    const { heron } = await exitWhileDisconnected(player)
    await heron.close({ runBeforeUnload: true })
    await getTile(player).waitFor({ state: 'detached' })
    await player.waitForNewWindow(getButton(player.lobby.page, /^Heron/).click())
    await player.until(async () => (await getTile(player).locator('img').count()) === 2)
  }))

/** Moves the player to the other table of the tournament, and returns the board id of that table. */
function movePlayerToOtherTable() {
  const [, cup] = getServer().lobby.tournaments.sharedContext.getTournaments()
  const entrant = cup!.entrants.find(({ bot }) => !bot)!
  const otherTable = cup!.tables.find((table) => table !== entrant.table)!
  entrant.table = otherTable
  cup!.context.sendTableStart(entrant.account, createTableStartMessage(cup!, otherTable))
  return `${cup!.id}T${otherTable.roomId}`
}

test('a player who is moved to another table of a tournament stays in the same window', () =>
  visit(async (player) => {
    await signInToLobby(player)
    const { tablePage } = await joinTournament(player, /^Cup/)
    const otherTable = movePlayerToOtherTable()
    await player.until(async () => (await tablePage.evaluate(() => window.name)) === `game?${otherTable}`)
    expect(player.windows()).toHaveLength(3)
  }))

test('a player who is moved to a table that they are watching continues there in a single window', () =>
  visit(async (player) => {
    await signInToLobby(player)
    const { details, tablePage } = await joinTournament(player, /^Cup/)
    const [, cup] = getServer().lobby.tournaments.sharedContext.getTournaments()
    const entrant = cup!.entrants.find(({ bot }) => !bot)!
    const { account, table: oldTable } = entrant
    const newTable = cup!.tables.find((table) => table !== oldTable)!
    await details.getByRole('tab', { name: 'TABLES' }).click()
    const watchedPage = await player.waitForNewWindow(
      getButton(details, `Watch Table ${cup!.tables.indexOf(newTable) + 1}`).click(),
    )
    await watchedPage.getByText('POT: ').first().waitFor()
    const shift = { tournamentId: cup!.id, tableId: oldTable!.roomId, newTableId: newTable.roomId }
    // Move the player on the server too, because the app will ask the server for the player's table.
    entrant.table = newTable
    oldTable!.sendTo(account.userId, { action: 'TournamentTableWindowRefreshResponse', ...shift })
    await player.until(() => watchedPage.isClosed())
    await tablePage.getByText('POT: ').first().waitFor()
    expect(await tablePage.evaluate(() => window.name)).toBe(`game?${cup!.id}T${newTable.roomId}`)
    expect(player.pageErrors).toEqual([])
  }))

test('a player who is moved to another table no longer sees the closed one in the lobby', () =>
  visit(async (player) => {
    await signInToLobby(player)
    const { tablePage } = await joinTournament(player, /^Cup/)
    await tablePage.close({ runBeforeUnload: true })
    await getButton(player.lobby.page, 'Open table').waitFor()
    const newTablePage = await player.waitForNewWindow(Promise.resolve().then(movePlayerToOtherTable))
    await newTablePage.getByText('POT: ').first().waitFor()
    expect(await player.lobby.page.getByRole('button', { name: 'Open table Cup' }).count()).toBe(1)
  }))

test('a tournament table that the player has left opens again only after "Join Now"', () =>
  visit(async (player) => {
    const interceptor = await signInToLobby(player)
    const { lobby } = player
    const interruptLobby = async () => {
      interceptor.closeNamespace('mainLobby')
      await lobby.waitForText('Reconnecting...')
      interceptor.restore('mainLobby')
      await lobby.page.getByText('Reconnecting...').waitFor({ state: 'detached' })
    }
    const { details, tablePage } = await joinTournament(player, /^Duel/)
    await exitTable(tablePage)
    await player.until(() => player.windows().length === 2)
    await interruptLobby()
    await lobby.page.waitForTimeout(1500)
    expect(player.windows()).toHaveLength(2)

    // Freeze the connection, so that the server doesn't receive the "Join Now" request.
    const { id } = getServer().lobby.tournaments.sharedContext.getTournaments()[0]!
    await getButton(details, 'Join Now').waitFor()
    interceptor.freeze(`1:${id}TD`)
    await getButton(details, 'Join Now').click()
    const reopenedPage = await player.waitForNewWindow(interruptLobby())
    await reopenedPage.getByText('POT: ').first().waitFor()
    expect(player.pageErrors).toEqual([])
  }))

test('a player who closes a table window without leaving the table can reopen it, and other windows show its turn', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    await heron.close({ runBeforeUnload: true })
    const reopenedPage = await player.waitForNewWindow(player.lobby.press('Open table'))
    await getButton(reopenedPage, 'Fold').waitFor()
    const osprey = await player.waitForNewWindow(getButton(player.lobby.page, /^Osprey/).click())
    await getButton(osprey, 'Waiting for you: Heron').waitFor()
  }))

test('a table that the tournament window has opened can be reloaded while that window shows another tournament', () =>
  visit(async (player) => {
    await signInToLobby(player)
    const { details, tablePage } = await joinTournament(player, /^Duel/)
    await tablePage.close({ runBeforeUnload: true })
    const reopenedPage = await player.waitForNewWindow(getButton(details, 'Join Now').click())
    await getButton(reopenedPage, 'Fold').waitFor()
    await getButton(player.lobby.page, /^Cup/).click()
    await details.getByText('Cup', { exact: true }).first().waitFor()
    await reopenedPage.reload()
    await getButton(reopenedPage, 'Fold').waitFor()
    expect(player.pageErrors).toEqual([])
  }))

test('"Join Now" cancels an exit that the server has not received', () =>
  visit(async (player) => {
    const interceptor = await signInToLobby(player)
    const { details, tablePage } = await joinTournament(player, /^Duel/)
    const { id, tables } = getServer().lobby.tournaments.sharedContext.getTournaments()[0]!
    const namespace = `1:${id}T${tables[0]!.roomId}`
    interceptor.closeNamespace(namespace)
    await tablePage.getByText('Reconnecting...').waitFor()
    await exitTable(tablePage)
    await tablePage.getByText('Leaving the table...').waitFor()
    await getButton(details, 'Join Now').click()
    await tablePage.getByText('Leaving the table...').waitFor({ state: 'detached' })
    interceptor.restore(namespace)
    await getButton(tablePage, 'Fold').waitFor()
    await tablePage.waitForTimeout(1000)
    // Check that the player can leave the table again after pressing "Join Now".
    await exitTable(tablePage)
    await player.until(() => player.windows().length === 2)
  }))
