import { Tournaments } from './Tournaments'

const MINUTE = 60_000
const named = (tournaments: Tournaments, name: string) =>
  tournaments.entries().find(({ tournamentName }) => tournamentName === name)!

test('a tournament registers, takes latecomers, runs, ends and comes again under a new number', () => {
  const tournaments = new Tournaments('localhost:1', () => 1, 0)
  const first = named(tournaments, 'Daily Freeroll')
  const seen = [0, 21, 51, 181].map((minute) => {
    tournaments.advance(minute * MINUTE)
    return named(tournaments, 'Daily Freeroll').tournamentStatus
  })
  expect(seen).toEqual([1, 8, 3, 5])

  const { added, removed } = tournaments.advance(201 * MINUTE)
  expect(removed.map(({ id }) => id)).toContain(first.id)
  const next = added.find(({ tournamentName }) => tournamentName === 'Daily Freeroll')!
  expect(next).toMatchObject({ tournamentStatus: 1, tournamentPlayerCount: 0, tournamentMaxPlayers: 1000 })
  expect(next.id).not.toBe(first.id)
  expect(next.tournamentStartTime).toBeGreaterThan(201 * MINUTE)
})

test('a sit-and-go starts when its last seat is taken', () => {
  const tournaments = new Tournaments('localhost:1', () => 0, 0)
  const sprint = () => named(tournaments, 'Six-Seat Sprint')
  const seen = [1, 2, 3].map((second) => {
    const { counts } = tournaments.advance(second * 1000)
    expect(counts).toContainEqual(expect.objectContaining({ id: sprint().id }))
    return [sprint().tournamentPlayerCount, sprint().tournamentStatus]
  })
  expect(seen).toEqual([
    [4, 1],
    [5, 1],
    [6, 3],
  ])
  tournaments.advance(9 * MINUTE)
  expect(sprint().tournamentStatus).toBe(5)
})
