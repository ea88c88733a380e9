import { inMoney, type Account } from '../accounts'
import type { LoggedAction } from '../tables/Play'
import { CHIP } from './levels'
import { tellEverybody } from './notices'
import { closePool, exactly, ladderOf, standing } from './prizes'
import { Phase, stackOf, type Deal, type Entrant, type Tournament } from './Tournament'

/** Players at the last table may stop and share what is left to win, each by what his chips are worth. */
export const isDealOpen = ({ seed, tables, phase, playing }: Tournament) =>
  seed.deals === true && tables.length === 1 && playing.length > 1 && (phase === Phase.PLAYING || phase === Phase.BREAK)

const withChips = (tournament: Tournament) => standing(tournament).filter((entrant) => stackOf(entrant) > 0)

/** Another text after each hand, and as soon as somebody has bought chips. */
const chipsNow = (tournament: Tournament) =>
  [
    tournament.tables[0]!.history.at(-1)?.id,
    ...withChips(tournament).map((entrant) => `${entrant.account.userId}:${stackOf(entrant)}`),
  ].join()

/** Figures and consents hold as long as the chips lie as they do. */
function dealOf(tournament: Tournament): Deal {
  const chips = chipsNow(tournament)
  if (tournament.deal?.chips === chips) return tournament.deal
  const players = withChips(tournament)
  const open = prizesOf(tournament).slice(0, players.length)
  const sum = open.reduce((all, prize) => all + prize, 0)
  const amounts = exactly(sum, worth(players.map(stackOf), open))
  return (tournament.deal = { chips, players, amounts, readers: new Set(), agreed: new Set() })
}

const prizesOf = (tournament: Tournament) => ladderOf(tournament).map(({ amount }) => amount)

const BETS: readonly LoggedAction['action'][] = ['CALL', 'RAISE', 'ALLIN']

/** A deal gives back what lies in the pot: whoever sees that he loses it would want one. */
function isPotAtStake({ table }: Entrant) {
  const play = table?.play
  return !!play && !play.isSettled && (play.isFlipped || play.log.some(({ action }) => BETS.includes(action)))
}

/** The house's players agree to whatever the others want, but not while a pot is played for. */
const isSilent = (entrant: Entrant) => entrant.bot !== null && isPotAtStake(entrant)

const hasAgreed = ({ players, agreed }: Deal, entrant: Entrant) =>
  players.includes(entrant) &&
  (agreed.has(entrant.account.userId) || (agreed.size > 0 && entrant.bot !== null && !isPotAtStake(entrant)))

/** All agree who still have chips. */
export function isDealWanted(tournament: Tournament) {
  const { deal } = tournament
  return (
    isDealOpen(tournament) &&
    deal?.chips === chipsNow(tournament) &&
    deal.players.every((entrant) => hasAgreed(deal, entrant))
  )
}

/** Whoever has lost everything is out first, or buys again: then there are other figures. */
export const isDealMade = (tournament: Tournament) =>
  isDealWanted(tournament) && tournament.deal!.players.length === tournament.playing.length

export function agree(tournament: Tournament, { userId, userName }: Account, isAgreed: boolean) {
  if (!isDealOpen(tournament)) return
  const { players, readers, agreed } = dealOf(tournament)
  const hasChips = players.some(({ account }) => account.userId === userId)
  const before = agreed.size
  // What he has on his screen may be the figures of an earlier hand, and after this one there will be others.
  if (isAgreed && hasChips && readers.has(userId) && !players.some(isSilent)) agreed.add(userId)
  else agreed.delete(userId)
  // Whoever has the terms open asks for them anew when he hears this.
  if (agreed.size !== before && !isDealWanted(tournament))
    tellEverybody(tournament, `${userName} ${agreed.size > before ? 'wants' : 'no longer wants'} to make a deal.`)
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

export function shareByDeal(tournament: Tournament) {
  const deal = dealOf(tournament)
  const { amounts } = deal
  deal.made = rowsOf(tournament, deal)
  closePool(tournament)
  tournament.prizes = [...amounts, ...prizesOf(tournament).slice(amounts.length)]
}

function rowsOf(tournament: Tournament, deal: Deal) {
  const prizes = prizesOf(tournament)
  return standing(tournament).map((entrant, place) => ({
    rank: place + 1,
    userId: entrant.account.userId,
    userName: entrant.account.userName,
    chips: Math.round(stackOf(entrant) / CHIP),
    payout: inMoney(prizes[place] ?? 0),
    icm: inMoney(deal.amounts[place] ?? prizes[place] ?? 0),
    dealStatus: hasAgreed(deal, entrant),
  }))
}

/** The deal as its popup lists it, with whoever has agreed; nothing while there is none to be had. */
export function dealRecord(tournament: Tournament, { userId }: Account) {
  const isMade = tournament.deal?.made !== undefined
  // With many players left it would take ages to work out.
  if (!isMade && !isDealOpen(tournament)) return undefined
  const deal = isMade ? tournament.deal! : dealOf(tournament)
  deal.readers.add(userId)
  return {
    action: 'DealResponse',
    userId,
    dealAccepted: deal.agreed.has(userId),
    deals: deal.made ?? rowsOf(tournament, deal),
    /** Why nobody can agree just now. */
    message: !isMade && deal.players.some(isSilent) ? 'The others answer when this hand is over.' : '',
  }
}
