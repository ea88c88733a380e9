import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { createPrizes } from './prizes'
import { createDetailsRecord } from './testing/tournamentFixtures'

beforeAll(() => void (StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada' } as ProfileInfo))

const createWinners = (...names: string[]) =>
  names.map((userName, index) => ({ rank: index + 1, userName, prizeDetails: '650 65%' }))
const elevenNames = Array.from({ length: 11 }, (_, n) => `P${n}`)
const TIMER = 'Prize will be distributed at end of the tourney based on the players stacks'

test.each<[string, Parameters<typeof createDetailsRecord>[0], string | undefined, string[]]>([
  ['lists prizes without names before there are winners', {}, undefined, ['- $ 650', '- $ 350']],
  ['lists the winners by name', { tournamentWinnerList: createWinners('Bo', 'Ada') }, undefined, ['Bo 650', 'Ada 650']],
  [
    'puts the player first in a long list',
    { tournamentWinnerList: createWinners(...elevenNames, 'Ada') },
    undefined,
    ['Ada 650', ...elevenNames.map((name) => `${name} 650`)],
  ],
  [
    'shows a notice for a running timer tournament, even if there are winners',
    { details: { timerTournament: 1 }, tournamentWinnerList: createWinners(...elevenNames, 'Ada') },
    TIMER,
    ['Ada 650', ...elevenNames.map((name) => `${name} 650`)],
  ],
  [
    'shows no notice for a finished timer tournament',
    { details: { timerTournament: 1, tournmentStatus: 5 }, tournamentWinnerList: createWinners('Bo') },
    undefined,
    ['Bo 650'],
  ],
  [
    'shows the description of a tournament with flights until its prizes are known',
    { details: { multiDay: 1, tournmentDesc: 'Two days' }, tournamentPriceList: [] },
    'Two days',
    [],
  ],
])('%s', (_what, change, notice, rows) => {
  const prizes = createPrizes(createDetailsRecord(change))
  expect(prizes.notice).toBe(notice)
  expect(prizes.rows.map(({ visible, value }) => `${visible} ${value}`)).toEqual(rows)
})
