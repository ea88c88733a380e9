import { Phase, ranking } from './Tournament'
import { openTournament } from './testPlayer'

type Opened = Awaited<ReturnType<typeof openTournament>>
let opened: Opened
const open = async (...args: Parameters<typeof openTournament>) => (opened = await openTournament(...args))
afterEach(() => opened.close())

const until = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise((soon) => setTimeout(soon, 2))
}
const prizes = ({ tournament }: Opened) => ranking(tournament).reduce((sum, { prize }) => sum + prize, 0)

test('a sit-and-go fills up around a player, is played to its end and pays its whole prize pool', async () => {
  const { tournament, player, money, faults } = await open({ guaranteed: 0 })
  const ada = await player(1)
  const before = money()
  expect(await ada.register()).toMatch(/^You are registered/)
  expect(ada.account.realBalance).toBe(989)
  expect(ada.details.registerType).toBe(2)
  await ada.play('bold')
  const { rank, prizeAmount } = await ada.result()
  await until(() => tournament.phase === Phase.FINISHED)

  expect(ada.account.realBalance).toBe(989 + Number(prizeAmount))
  expect(ranking(tournament)[Number(rank) - 1]?.account).toBe(ada.account)
  expect(tournament.out).toHaveLength(6)
  expect(prizes(opened)).toBe(6000)
  expect(money()).toBe(before)
  expect(faults).toEqual([])
})

test('three tables become one, players move with their chips, and everybody has a place of his own', async () => {
  const { tournament, player, money, faults } = await open({
    room: 18,
    begins: { in: 1, every: 60 },
    guaranteed: 500,
    lateUntil: 1,
  })
  const players = await Promise.all([1, 2, 3].map((userId) => player(userId)))
  const before = money()
  for (const one of players) await one.register()
  await Promise.all(players.map((one) => one.play('timid')))
  expect(tournament.tables.length).toBe(3)
  const results = await Promise.all(players.map((one) => one.result()))
  await until(() => tournament.phase === Phase.FINISHED)

  const shifts = players.flatMap(({ table }) => table!.all('TournamentTableWindowRefreshResponse'))
  expect(shifts.length).toBeGreaterThan(0)
  expect(tournament.tables).toHaveLength(1)
  expect(new Set(results.map(({ rank }) => rank)).size).toBe(3)
  expect(new Set(tournament.out).size).toBe(tournament.entries)
  expect(prizes(opened)).toBe(50_000)
  expect(money()).toBe(before)
  expect(faults).toEqual([])
})
