import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inMoney, type Account } from '../accounts'
import type { LoggedAction } from '../tables/Play'
import { CHIP } from './levels'
import { tellEverybody } from './notices'
import { closePool, exactly, ladderOf } from './prizes'
import { stackOf, standing, type Deal, type Entrant, type Tournament } from './Tournament'

/** Players at the last table may stop and share what is left to win, each by what his chips are worth. */
export const isDealOpen = ({ seed, tables, phase, playing }: Tournament) =>
  seed.deals === true &&
  tables.length === 1 &&
  playing.length > 1 &&
  (phase === TourStatus.STARTED || phase === TourStatus.ON_BREAK)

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
  const terms = players.map(({ account }, place) => `${account.userId}:${amounts[place]}`).join()
  return (tournament.deal = { chips, players, amounts, terms, readers: new Set(), agreed: new Map(), isTold: false })
}

const prizesOf = (tournament: Tournament) => ladderOf(tournament).map(({ amount }) => amount)

const BETS: readonly LoggedAction['action'][] = ['CALL', 'RAISE', 'ALLIN']

const runningHand = ({ table }: Entrant) => (table?.play?.isSettled === false ? table.play : undefined)

/** How often he has paid since somebody raised in the running hand. */
function betsOf(entrant: Entrant) {
  const log = runningHand(entrant)?.log ?? []
  const raise = log.findIndex(({ isRaise }) => isRaise)
  const isOwnBet = ({ userId, amount }: LoggedAction) => userId === entrant.account.userId && amount > 0
  return raise < 0 ? 0 : log.slice(raise).filter(isOwnBet).length
}

/**
 * A deal gives back what lies in the pot: whoever sees that he loses it would want one. So nobody agrees while the hands
 * lie open, and the house's players, who agree to whatever the others want, not once somebody has bet.
 */
function isSilent(entrant: Entrant) {
  const play = runningHand(entrant)
  return !!play && (play.isFlipped || (entrant.bot !== null && play.log.some(({ action }) => BETS.includes(action))))
}

/** Whoever bets on plays for the pot, and what he has agreed to before is over. */
const hasAgreed = ({ players, agreed }: Deal, entrant: Entrant) =>
  players.includes(entrant) &&
  (entrant.bot ? agreed.size > 0 && !isSilent(entrant) : agreed.get(entrant.account.userId) === betsOf(entrant))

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

/**
 * What he has on his screen may be the figures of an earlier hand, also when the new ones are on their way to him. A client
 * that names none means those that it was sent last.
 */
const hasRead = ({ terms, readers }: Deal, userId: number, named: unknown) =>
  named === undefined ? readers.has(userId) : named === terms

export function agree(tournament: Tournament, { userId, userName }: Account, isAgreed: boolean, named?: unknown) {
  if (!isDealOpen(tournament)) return
  const deal = dealOf(tournament)
  const { players, agreed } = deal
  const entrant = players.find(({ account }) => account.userId === userId)
  if (!isAgreed || !entrant || !hasRead(deal, userId, named) || players.some(isSilent))
    return void agreed.delete(userId)
  agreed.set(userId, betsOf(entrant))
  // Once in a hand, however often he changes his mind; the terms show who agrees.
  if (deal.isTold || isDealWanted(tournament)) return
  deal.isTold = true
  tellEverybody(tournament, `${userName} wants to make a deal.`, userId)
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
  const deals = deal.made ?? rowsOf(tournament, deal)
  deal.readers.add(userId)
  return {
    action: 'DealResponse',
    userId,
    dealAccepted: deals.some((row) => row.userId === userId && row.dealStatus),
    deals,
    terms: deal.terms,
    /** Why nobody can agree just now. */
    message: !isMade && deal.players.some(isSilent) ? 'The others answer when this hand is over.' : '',
  }
}
