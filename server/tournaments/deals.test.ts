import { until } from '#shared/testing/until'
import type { Play } from '../tables/Play'
import { agree, dealRecord, isDealMade, worth } from './deals'
import { openTournament } from './testPlayer'

test.each([
  ['equal stacks share equally', [500, 500], [65, 35], [50, 50]],
  ['twice the chips are not twice the money', [1000, 500], [60, 30], [50, 40]],
  ['a winner takes all by chips', [300, 100], [100], [75, 25]],
  ['of three, each place counts', [50, 30, 20], [70, 30], [45.18, 32.25, 22.57]],
])('%s', (_rule, stacks, prizes, values) => {
  for (const [place, value] of worth(stacks, prizes).entries()) expect(value).toBeCloseTo(values[place]!, 1)
})

test('the house agrees to a deal until somebody has bet in the running hand', async () => {
  const opened = await openTournament({ deals: true, room: 3, levelMinutes: 60 }, { pace: 0.001 })
  const { tournament, player } = opened
  const ada = await player(1)
  await ada.register()
  void ada.play('timid')
  const isMadeWhen = async (isSo: (play: Play) => boolean) => {
    const isNow = () => !!tournament.tables[0]?.play && isSo(tournament.tables[0].play)
    await until(isNow)
    dealRecord(tournament, ada.account)
    agree(tournament, ada.account, true)
    const { dealAccepted, message } = dealRecord(tournament, ada.account)!
    return [isDealMade(tournament), dealAccepted, message]
  }
  const isRaised = ({ log, isSettled }: Play) => !isSettled && log.some(({ isRaise }) => isRaise)
  expect(await isMadeWhen(isRaised)).toEqual([false, false, 'The others answer when this hand is over.'])
  expect(await isMadeWhen(({ log }) => log.length === 2)).toEqual([true, true, ''])
  await opened.close()
})
