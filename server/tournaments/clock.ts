import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { letGuestsIn, inviteOne } from './guests'
import { isBreakAfter } from './levels'
import { tellBlinds, tellBreak, tellEverybody } from './notices'
import { begin, goOn } from './play'
import { changeSales, countOffers } from './rebuys'
import { finish } from './results'
import type { Tournament } from './Tournament'

/** Seconds to rest. */
const BREAK = 60

/** One second of a tournament. */
export function tick(tournament: Tournament) {
  switch (tournament.phase) {
    case TourStatus.REGISTERING:
      return waitForStart(tournament)
    case TourStatus.SEATING:
      if (isOver(tournament)) startLevel(tournament, 1)
      return
    case TourStatus.STARTED:
      if (countOffers(tournament)) goOn(tournament)
      if (tournament.phase === TourStatus.STARTED && isOver(tournament)) endLevel(tournament)
      return
    case TourStatus.ON_BREAK:
      countOffers(tournament)
      // An add-on, too, is an answer for which others wait.
      goOn(tournament)
      if (tournament.phase !== TourStatus.ON_BREAK) return
      if (isOver(tournament)) startLevel(tournament, tournament.level + 1)
      else tellBreak(tournament, false)
      return
    case TourStatus.FINISHED:
      tournament.secondsLeft -= 1
  }
}

/** The phase's last second has passed. */
function isOver(tournament: Tournament) {
  tournament.secondsLeft -= 1
  return tournament.secondsLeft <= 0
}

function waitForStart(tournament: Tournament) {
  const { seed } = tournament
  letGuestsIn(tournament)
  if (seed.begins === 'full') {
    if (tournament.entries === seed.room) begin(tournament)
    return
  }
  if (!isOver(tournament)) return
  while (tournament.entries < 2) inviteOne(tournament)
  begin(tournament)
}

function startLevel(tournament: Tournament, level: number) {
  const wasBreak = tournament.phase === TourStatus.ON_BREAK
  const secondsLeft = tournament.levelMinutes * 60
  Object.assign(tournament, { phase: TourStatus.STARTED, level, secondsLeft, isNews: true })
  if (wasBreak || level - 1 === tournament.seed.rebuys?.until) changeSales(tournament)
  if (level > 1) tellBlinds(tournament)
  goOn(tournament)
}

function endLevel(tournament: Tournament) {
  const { level, seed, tables, playing, secondsLeft } = tournament
  const isLast = seed.endsAfter === level
  if (!isLast && !isBreakAfter(level)) return startLevel(tournament, level + 1)
  // Running hands are played to their end; until then nothing new is dealt.
  if (tables.some(({ play }) => play)) {
    if (secondsLeft === 0)
      tellEverybody(tournament, isLast ? 'This is the last hand.' : 'The break begins after this hand.')
    return
  }
  // Whoever is being asked for a rebuy may still win his part.
  if (isLast && playing.some(({ offer }) => offer > 0)) return
  if (isLast) return finish(tournament)
  Object.assign(tournament, { phase: TourStatus.ON_BREAK, secondsLeft: BREAK, isNews: true })
  tellBreak(tournament, true)
  if (seed.addOn) changeSales(tournament)
}
