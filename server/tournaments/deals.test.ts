import { until } from '#shared/testing/until'
import type { Play } from '../tables/Play'
import { setDealConsent, createDealResponse, canPayDeal, calculateIcmValues } from './deals'
import { openTestTournament } from './testPlayer'

test.each([
  ['equal stacks get equal shares', [500, 500], [65, 35], [50, 50]],
  ['twice the chips are worth less than twice the money', [1000, 500], [60, 30], [50, 40]],
  ['a single prize is shared in proportion to the chips', [300, 100], [100], [75, 25]],
  ['with three players, the chances of each place count', [50, 30, 20], [70, 30], [45.18, 32.25, 22.57]],
])('%s', (_rule, stacks, prizes, values) => {
  for (const [index, value] of calculateIcmValues(stacks, prizes).entries())
    expect(value).toBeCloseTo(values[index]!, 1)
})

test('bots agree to a deal until a player has bet in the running hand', async () => {
  const setup = await openTestTournament({ deals: true, room: 3, levelMinutes: 60 }, { pace: 0.001 })
  const { tournament, connectPlayer } = setup
  const ada = await connectPlayer(1)
  await ada.register()
  void ada.play('timid')
  const proposeDealWhen = async (condition: (play: Play) => boolean) => {
    const isReached = () => !!tournament.tables[0]?.play && condition(tournament.tables[0].play)
    await until(isReached)
    createDealResponse(tournament, ada.account)
    setDealConsent(tournament, ada.account, true)
    const { dealAccepted, message } = createDealResponse(tournament, ada.account)!
    return [canPayDeal(tournament), dealAccepted, message]
  }
  const isRaised = ({ log, isSettled }: Play) => !isSettled && log.some(({ isRaise }) => isRaise)
  expect(await proposeDealWhen(isRaised)).toEqual([false, false, 'You can agree to a deal after this hand.'])
  expect(await proposeDealWhen(({ log }) => log.length === 2)).toEqual([true, true, ''])
  await setup.close()
})
