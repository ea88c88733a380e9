import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { until } from '#shared/testing/until'
import { dealHand } from '../tables/dealing'
import type { LoggedAction, Play } from '../tables/Play'
import { setDealConsent, createDealResponse, canPayDeal, calculateIcmValues, isDealAccepted } from './deals'
import { handleTournamentTableRequest } from './requests'
import { payAndRemoveEntrant } from './results'
import type { TournamentSeed } from './seeds'
import { openTestTournament } from './testPlayer'
import { advanceTournamentUntil, endHandWithLosers, startTestTournament } from './testTournament'
import { getSeatedPlayer, type Entrant } from './Tournament'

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

/** Starts a tournament without dealing a hand. Player 1 and Ben are players, all others are bots. */
function startTournamentWithBen(seed: Partial<TournamentSeed>) {
  const scene = startTestTournament({ deals: true, rebuys: { until: 9, each: 3 }, seats: 7, room: 7, ...seed })
  const { tournament, ada } = scene
  advanceTournamentUntil(tournament, () => tournament.phase === TournamentStatusCode.STARTED)
  const [ben, ...bots] = tournament.playing.filter(({ bot }) => bot) as [Entrant, ...Entrant[]]
  Object.assign(ben, { bot: null })
  const request = ({ account, table }: Entrant, type: string, fields: object = {}) =>
    handleTournamentTableRequest(tournament, table!, account, type, fields).data
  const agreeToDeal = (entrant: Entrant) => {
    request(entrant, 'DealRequest')
    return request(entrant, 'DealProcessRequest', { dealAccept: true })
  }
  return { ...scene, ada, ben, bots, request, agreeToDeal }
}

type Bet = ['ada' | 'ben', Pick<LoggedAction, 'action' | 'isRaise' | 'amount'>]

describe('with a fake clock', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  test.each([
    ['in a tournament without deals', { deals: false }],
    ['before the final table', { seats: 4 }],
  ])('no deal is possible %s', (_when, seed) => {
    const { tournaments, tournament, ada, ben, agreeToDeal } = startTournamentWithBen(seed)
    expect([agreeToDeal(ada), agreeToDeal(ben)]).toEqual([undefined, undefined])
    expect([tournament.phase, tournament.deal]).toEqual([TournamentStatusCode.STARTED, null])
    tournaments.close()
  })

  /** Seven players have paid $10 each. The prizes are $35, $21 and $14. */
  test.each<[string, object, number[]]>([
    ['is paid when that player declines', {}, [2900, 2700, 1400]],
    ['is off when that player rebuys', { finalRebuy: true }, [0, 0, 0]],
  ])('a deal while a player without chips has a rebuy offer %s', (_rule, answer, prizes) => {
    const { tournaments, tournament, ada, ben, bots, request, agreeToDeal } = startTournamentWithBen({})
    const [opponent, ...others] = bots
    for (const other of others) payAndRemoveEntrant(tournament, other)
    getSeatedPlayer(ada)!.stack = 600_000
    getSeatedPlayer(opponent!)!.stack = 450_000
    endHandWithLosers(ben)
    expect(agreeToDeal(ada)).toMatchObject({
      deals: [
        { rank: 1, chips: 6000, payout: 35, icm: 29, dealStatus: true },
        { rank: 2, chips: 4500, payout: 21, icm: 27, dealStatus: true },
        { rank: 3, chips: 0, payout: 14, icm: 14, dealStatus: false },
      ],
    })
    expect(tournament.playing).toHaveLength(3)
    request(ben, 'RebuyAutoButtonRequest', answer)
    expect([ada, opponent!, ben].map(({ prize }) => prize)).toEqual(prizes)
    // If the deal still counted as accepted, no more hands would be dealt.
    expect(isDealAccepted(tournament)).toBe(false)
    tournaments.close()
  })

  test("a player's purchase of chips ends the consent of the others, because it changes the shares", () => {
    const { tournaments, tournament, ada, ben, request, agreeToDeal } = startTournamentWithBen({})
    agreeToDeal(ada)
    request(ben, 'RebuyRequest')
    agreeToDeal(ben)
    expect(tournament.phase).toBe(TournamentStatusCode.STARTED)
    agreeToDeal(ada)
    expect(tournament.phase).toBe(TournamentStatusCode.FINISHED)
    tournaments.close()
  })

  const RAISE = { action: 'RAISE', isRaise: true, amount: 30_000 } as const
  const CALL = { action: 'CALL', isRaise: false, amount: 30_000 } as const
  const FOLD = { action: 'FOLD', isRaise: false, amount: 0 } as const
  test.each<[string, Bet[], Bet[], boolean]>([
    ['still agrees after an opponent has raised', [['ada', CALL]], [['ben', RAISE]], true],
    ['still agrees after folding to a raise', [['ben', RAISE]], [['ada', FOLD]], true],
    ['still agrees after an opponent has called', [['ada', RAISE]], [['ben', CALL]], true],
    ['no longer agrees after calling a raise', [['ben', RAISE]], [['ada', CALL]], false],
    ['no longer agrees after raising', [], [['ada', RAISE]], false],
  ])('a player who has agreed to a deal %s', (_what, before, after, isStillAgreed) => {
    const { tournaments, tournament, ada, ben, agreeToDeal } = startTournamentWithBen({})
    // Without bots, because they agree to no deal once a player has bet.
    for (const entrant of tournament.playing) Object.assign(entrant, { bot: null })
    const { log } = dealHand(ada.table!)
    const addBets = (bets: Bet[]) => {
      for (const [name, bet] of bets) {
        const { account } = { ada, ben }[name]
        log.push({ ...bet, round: 0, seat: ada.table!.findPlayer(account.userId)!.seat, userId: account.userId })
      }
    }
    addBets(before)
    expect(agreeToDeal(ada)).toMatchObject({ dealAccepted: true })
    addBets(after)
    expect(createDealResponse(tournament, ada.account)).toMatchObject({ dealAccepted: isStillAgreed })
    tournaments.close()
  })
})
