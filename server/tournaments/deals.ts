import { inMoney, type Account } from '../accounts'
import { CHIP } from './levels'
import { closePool, exactly, ladderOf, standing } from './prizes'
import { Phase, stackOf, type Tournament } from './Tournament'

/** Players at the last table may stop and share what is left to win, each by what his chips are worth. */
export const isDealOpen = ({ seed, tables, phase, playing }: Tournament) =>
  seed.deals === true && tables.length === 1 && playing.length > 1 && (phase === Phase.PLAYING || phase === Phase.BREAK)

/** The house's players agree to whatever the others want. */
const hasAgreed = ({ agreed, entrants }: Tournament, userId: number) =>
  agreed.size > 0 && (agreed.has(userId) || !!entrants.find(({ account }) => account.userId === userId)?.bot)

export const isDealMade = (tournament: Tournament) =>
  isDealOpen(tournament) && tournament.playing.every(({ account }) => hasAgreed(tournament, account.userId))

export function agree(tournament: Tournament, { userId }: Account, isAgreed: boolean) {
  if (isAgreed && isDealOpen(tournament) && tournament.entrantOf(userId)?.table) tournament.agreed.add(userId)
  else tournament.agreed.delete(userId)
}

/** What each stack is worth: the prizes, each by the chance to win it when places are drawn by chips. */
export function worth(stacks: readonly number[], prizes: readonly number[]): number[] {
  const values = stacks.map(() => 0)
  const draw = (left: readonly number[], place: number, chance: number) => {
    const prize = prizes[place]
    if (prize === undefined || left.length === 0) return
    const chips = left.reduce((sum, player) => sum + stacks[player]!, 0)
    for (const player of left) {
      const wins = chips ? (chance * stacks[player]!) / chips : 0
      if (wins === 0) continue
      values[player]! += wins * prize
      draw(
        left.filter((other) => other !== player),
        place + 1,
        wins,
      )
    }
  }
  draw([...stacks.keys()], 0, 1)
  return values
}

function terms(tournament: Tournament) {
  const players = standing(tournament)
  const prizes = ladderOf(tournament).map(({ amount }) => amount)
  const open = prizes.slice(0, players.length)
  const sum = open.reduce((all, prize) => all + prize, 0)
  return { players, prizes, amounts: exactly(sum, worth(players.map(stackOf), open)) }
}

export function shareByDeal(tournament: Tournament) {
  const { prizes, amounts } = terms(tournament)
  closePool(tournament)
  tournament.prizes = [...amounts, ...prizes.slice(amounts.length)]
}

/** The deal as its popup lists it, with whoever has agreed; nothing while there is none to be had. */
export function dealRecord(tournament: Tournament, { userId }: Account) {
  // With many players left it would take ages to work out.
  if (!isDealOpen(tournament)) return undefined
  const { players, prizes, amounts } = terms(tournament)
  return {
    action: 'DealResponse',
    userId,
    dealAccepted: tournament.agreed.has(userId),
    deals: players.map((entrant, place) => ({
      rank: place + 1,
      userId: entrant.account.userId,
      userName: entrant.account.userName,
      chips: Math.round(stackOf(entrant) / CHIP),
      payout: inMoney(prizes[place] ?? 0),
      icm: inMoney(amounts[place]!),
      dealStatus: hasAgreed(tournament, entrant.account.userId),
    })),
  }
}
