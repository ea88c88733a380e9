import type { TournamentMessageResponse, TournamentNotice } from '#poker/services/protocol/tournament'
import { Notice, TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import { inMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { blindsAt, blindText } from './levels'
import { placesPaid } from './prizes'
import { ranking, type Entrant, type Tournament } from './Tournament'

const notice = ({ id }: Tournament, messageId: number, more: TournamentNotice): TournamentMessageResponse => ({
  action: 'TournamentMessageResponse',
  tournamentId: id,
  messageId,
  message: '',
  ...more,
})

export function tellEverybody(tournament: Tournament, message: string, except?: number) {
  for (const table of tournament.tables) table.push(notice(tournament, Notice.PLAIN, { message }), except)
}

export function tellBlinds(tournament: Tournament) {
  const { level, seed, tables } = tournament
  const lastForRebuys = seed.rebuys?.until === level ? ' Final Blind Level for Rebuys.' : ''
  const message = `Level ${level}: blinds ${blindText(level)}, ante ${blindsAt(level).ante}.${lastForRebuys}`
  for (const table of tables) table.push(notice(tournament, Notice.BLINDS_UP, { message }))
}

/** The client counts whole minutes down by itself and wants to hear every second of the last one. */
export function breakFields({ secondsLeft }: Tournament): TournamentNotice {
  const remainingMinutes = Math.floor(secondsLeft / 60)
  const messageId = remainingMinutes > 0 ? Notice.BREAK_IN_MINUTES : Notice.BREAK_IN_SECONDS
  return { messageId, remainingMinutes, remainingSeconds: secondsLeft % 60 }
}

export function tellBreak(tournament: Tournament, isFirst: boolean) {
  const { secondsLeft, tables } = tournament
  if (!isFirst && secondsLeft >= 60 && secondsLeft % 60 > 0) return
  const fields = breakFields(tournament)
  for (const table of tables) table.push(notice(tournament, fields.messageId!, { message: 'Break', ...fields }))
}

/** The question whether he buys in again is settled, and goes off the screens. */
export function endOffer(entrant: Entrant) {
  if (entrant.offer === 0) return
  entrant.offer = 0
  entrant.table!.push({ action: 'ResetRebuyAutoButtonResponse', userDetails: { [entrant.account.userId]: {} } })
}

/** His line may die before it has brought him the result: until it has answered again, he is told anew when he comes back. */
export function tellResult(tournament: Tournament, entrant: Entrant) {
  const { ticketsTo } = tournament.seed
  const table = entrant.resultAt!
  const place = ranking(tournament).indexOf(entrant) + 1
  const result = notice(tournament, Notice.OWN_RESULT, {
    message: `You finished in place ${place}.`,
    rank: place,
    prizeAmount: inMoney(entrant.prize),
    prizeType: ticketsTo ? TICKET_COIN : 0,
    parentTournamentName: ticketsTo ?? null,
    playerWon: place <= placesPaid(tournament),
  })
  const viewer = table.viewers.get(entrant.account.userId)
  viewer?.send(result)
  viewer?.whenHeard(() => {
    if (entrant.resultAt === table) entrant.resultAt = null
  })
}

/** Nothing more happens at a table. Whoever sits there hears his own news; all others are told to go. */
export function dismissWatchers(tournament: Tournament, table: CashTable) {
  for (const { account } of table.viewers.values()) dismissWatcher(tournament, table, account)
}

export function dismissWatcher(tournament: Tournament, table: CashTable, { userId }: Account) {
  if (table.playerOf(userId)) return
  const isEmptied = tournament.emptied.includes(table)
  const message = isEmptied ? 'This table is closed. Its players have moved on.' : 'The tournament is over.'
  table.tell(userId, notice(tournament, Notice.CLOSED, { message }))
}
