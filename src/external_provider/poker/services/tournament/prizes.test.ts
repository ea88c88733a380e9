import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { prizesOf } from './prizes'
import { recordWith } from './testing/scene'

beforeAll(() => void (StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada' } as ProfileInfo))

const winners = (...names: string[]) =>
  names.map((userName, place) => ({ rank: place + 1, userName, prizeDetails: '650 65%' }))
const eleven = Array.from({ length: 11 }, (_, n) => `P${n}`)
const TIMER = 'Prize will be distributed at end of the tourney based on the players stacks'

test.each<[string, Parameters<typeof recordWith>[0], string | undefined, string[]]>([
  ['before the end nobody has won', {}, undefined, ['- $ 650', '- $ 350']],
  ['a winner has his name', { tournamentWinnerList: winners('Bo', 'Ada') }, undefined, ['Bo 650', 'Ada 650']],
  [
    'in a long list the player comes first',
    { tournamentWinnerList: winners(...eleven, 'Ada') },
    undefined,
    ['Ada 650', ...eleven.map((name) => `${name} 650`)],
  ],
  [
    'a running timer tournament has a notice, whoever has won so far',
    { details: { timerTournament: 1 }, tournamentWinnerList: winners(...eleven, 'Ada') },
    TIMER,
    ['Ada 650', ...eleven.map((name) => `${name} 650`)],
  ],
  [
    'a finished one has none',
    { details: { timerTournament: 1, tournmentStatus: 5 }, tournamentWinnerList: winners('Bo') },
    undefined,
    ['Bo 650'],
  ],
  [
    'flights are described until their prizes are known',
    { details: { multiDay: 1, tournmentDesc: 'Two days' }, tournamentPriceList: [] },
    'Two days',
    [],
  ],
])('%s', (_what, change, notice, rows) => {
  const prizes = prizesOf(recordWith(change))
  expect(prizes.notice).toBe(notice)
  expect(prizes.rows.map(({ visible, value }) => `${visible} ${value}`)).toEqual(rows)
})
