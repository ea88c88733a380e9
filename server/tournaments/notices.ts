import type { TournamentMessageResponse, TournamentNotice } from '#poker/services/protocol/tournament'
import { TournamentNoticeId, TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { getBlinds, formatBlinds } from './levels'
import { countPaidPlaces } from './prizes'
import { getRanking, type Entrant, type Tournament } from './Tournament'

const createNotice = ({ id }: Tournament, messageId: number, fields: TournamentNotice): TournamentMessageResponse => ({
  action: 'TournamentMessageResponse',
  tournamentId: id,
  messageId,
  message: '',
  ...fields,
})

export function broadcastNotice(tournament: Tournament, message: string, exceptUserId?: number) {
  for (const table of tournament.tables)
    table.broadcast(createNotice(tournament, TournamentNoticeId.PLAIN_TEXT, { message }), exceptUserId)
}

export function broadcastBlinds(tournament: Tournament) {
  const { level, seed, tables } = tournament
  const lastForRebuys = seed.rebuys?.until === level ? ' Final Blind Level for Rebuys.' : ''
  const message = `Level ${level}: blinds ${formatBlinds(level)}, ante ${getBlinds(level).ante}.${lastForRebuys}`
  for (const table of tables) table.broadcast(createNotice(tournament, TournamentNoticeId.BLINDS_UP, { message }))
}

/** Returns the fields for the time left in a break. */
export function getBreakFields({ secondsLeft }: Tournament): TournamentNotice {
  const remainingMinutes = Math.floor(secondsLeft / 60)
  const messageId = remainingMinutes > 0 ? TournamentNoticeId.BREAK_IN_MINUTES : TournamentNoticeId.BREAK_IN_SECONDS
  return { messageId, remainingMinutes, remainingSeconds: secondsLeft % 60 }
}

/** Sends the time left in a break: when it begins, then every minute, and every second in the last minute. */
export function broadcastBreakCountdown(tournament: Tournament, hasJustBegun: boolean) {
  const { secondsLeft, tables } = tournament
  if (!hasJustBegun && secondsLeft >= 60 && secondsLeft % 60 > 0) return
  const fields = getBreakFields(tournament)
  for (const table of tables)
    table.broadcast(createNotice(tournament, fields.messageId!, { message: 'Break', ...fields }))
}

/** Ends a player's rebuy offer, and hides it for all viewers. */
export function endRebuyOffer(entrant: Entrant) {
  if (entrant.offer === 0) return
  entrant.offer = 0
  entrant.table!.broadcast({ action: 'ResetRebuyAutoButtonResponse', userDetails: { [entrant.account.userId]: {} } })
}

/**
 * Sends a player their result. The connection can drop before the result arrives, so it's sent again after each
 * reconnect, until the client has answered a ping.
 */
export function sendResult(tournament: Tournament, entrant: Entrant) {
  const { ticketsTo } = tournament.seed
  const table = entrant.resultAt!
  const place = getRanking(tournament).indexOf(entrant) + 1
  const result = createNotice(tournament, TournamentNoticeId.OWN_RESULT, {
    message: `Your final rank: ${place}.`,
    rank: place,
    prizeAmount: centsToMoney(entrant.prize),
    prizeType: ticketsTo ? TICKET_COIN : 0,
    parentTournamentName: ticketsTo ?? null,
    playerWon: place <= countPaidPlaces(tournament),
  })
  const viewer = table.viewers.get(entrant.account.userId)
  viewer?.send(result)
  viewer?.afterNextPong(() => {
    if (entrant.resultAt === table) entrant.resultAt = null
  })
}

/** Tells all spectators to leave a table where play has ended. Players with a seat there get other messages. */
export function dismissSpectators(tournament: Tournament, table: CashTable) {
  for (const { account } of table.viewers.values()) dismissSpectator(tournament, table, account)
}

export function dismissSpectator(tournament: Tournament, table: CashTable, { userId }: Account) {
  if (table.findPlayer(userId)) return
  const isClosed = tournament.closedTables.includes(table)
  const message = isClosed ? 'This table is closed. Its players have moved to other tables.' : 'The tournament is over.'
  table.sendTo(userId, createNotice(tournament, TournamentNoticeId.CLOSED, { message }))
}
