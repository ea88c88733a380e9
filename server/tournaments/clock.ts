import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { registerBotsGradually, registerBot } from './botEntries'
import { isBreakAfterLevel } from './levels'
import { broadcastBlinds, broadcastBreakCountdown, broadcastNotice } from './notices'
import { startTournament, continueTournament } from './play'
import { buyAutomaticAddOns, countDownRebuyOffers, sendAvailablePurchasesToAll } from './rebuys'
import { finishTournament } from './results'
import type { Tournament } from './Tournament'

const BREAK_SECONDS = 60

/** Advances a tournament by one second. */
export function advanceTournament(tournament: Tournament) {
  switch (tournament.phase) {
    case TournamentStatusCode.REGISTERING:
      return advanceRegistration(tournament)
    case TournamentStatusCode.SEATING:
      if (countDownPhase(tournament)) startLevel(tournament, 1)
      return
    case TournamentStatusCode.STARTED:
      if (countDownRebuyOffers(tournament)) continueTournament(tournament)
      if (tournament.phase === TournamentStatusCode.STARTED && countDownPhase(tournament)) tryToEndLevel(tournament)
      return
    case TournamentStatusCode.ON_BREAK:
      countDownRebuyOffers(tournament)
      // Continue even if no offer has expired. A player without chips may have bought the add-on instead of a rebuy,
      // which the others were waiting for.
      continueTournament(tournament)
      if (tournament.phase !== TournamentStatusCode.ON_BREAK) return
      if (countDownPhase(tournament)) startLevel(tournament, tournament.level + 1)
      else broadcastBreakCountdown(tournament, false)
      return
    case TournamentStatusCode.FINISHED:
      tournament.secondsLeft -= 1
  }
}

/** Counts down one second, and returns whether the phase is over. */
function countDownPhase(tournament: Tournament) {
  tournament.secondsLeft -= 1
  return tournament.secondsLeft <= 0
}

function advanceRegistration(tournament: Tournament) {
  const { seed } = tournament
  registerBotsGradually(tournament)
  if (seed.begins === 'full') {
    if (tournament.entries === seed.room) startTournament(tournament)
    return
  }
  if (!countDownPhase(tournament)) return
  while (tournament.entries < 2) registerBot(tournament)
  startTournament(tournament)
}

function startLevel(tournament: Tournament, level: number) {
  const wasBreak = tournament.phase === TournamentStatusCode.ON_BREAK
  const secondsLeft = tournament.levelMinutes * 60
  Object.assign(tournament, { phase: TournamentStatusCode.STARTED, level, secondsLeft, hasChanged: true })
  if (wasBreak || level - 1 === tournament.seed.rebuys?.until) sendAvailablePurchasesToAll(tournament)
  if (level > 1) broadcastBlinds(tournament)
  continueTournament(tournament)
}

function tryToEndLevel(tournament: Tournament) {
  const { level, seed, tables, playing, secondsLeft } = tournament
  const isLast = seed.endsAfter === level
  if (!isLast && !isBreakAfterLevel(level)) return startLevel(tournament, level + 1)
  // Wait until all running hands are finished. No new hands are dealt in the meantime.
  if (tables.some(({ play }) => play)) {
    if (secondsLeft === 0)
      broadcastNotice(tournament, isLast ? 'This is the last hand.' : 'The break starts after this hand.')
    return
  }
  // Wait for players with a pending rebuy offer, because they can still win a share of the prizes.
  if (isLast && playing.some(({ offer }) => offer > 0)) return
  if (isLast) return finishTournament(tournament)
  Object.assign(tournament, { phase: TournamentStatusCode.ON_BREAK, secondsLeft: BREAK_SECONDS, hasChanged: true })
  broadcastBreakCountdown(tournament, true)
  if (!seed.addOn) return
  sendAvailablePurchasesToAll(tournament)
  buyAutomaticAddOns(tournament)
}
