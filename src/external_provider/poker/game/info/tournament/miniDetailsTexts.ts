import { toNumber } from '#poker/core/toNumber'
import { tournamentMainInfoTitles } from '#poker/core/PokerConstants'
import { StaticKey } from '#poker/core/StaticKey'
import { getToBeDecidedText } from '#poker/core/texts/currentTexts'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentMainInfo } from '#poker/services/table/board/tournamentModels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { shortenText } from '#shared/text'

const MAX_NAME_LENGTH = 23

export const shortenTournamentName = (name: string) => shortenText(name, MAX_NAME_LENGTH)

/** Returns a text such as "Tournament Ends In 42Mins", or an empty string if it isn't a timer tournament. */
export const formatTournamentEndsIn = ({ timerTournament, timerEndsin }: TournamentMainInfo) =>
  timerTournament === 1
    ? `${tournamentMainInfoTitles.TournamentEndsIn} ${timerEndsin}${StaticKey.LOCALE_DATA.LOBBY_TXT.timerTour.Mins}`
    : ''

const toPositiveOrDash = (count: unknown) => (toNumber(count) > 0 ? toNumber(count) : '-')

/**
 * Returns the number of paid places, or "TBD" until it is known. A timer tournament pays by the final stacks, so the
 * number is unknown until the end.
 */
function getPlacesPaid({ timerTournament, tournmentStatus, placesPaid }: MiniDetailsModel) {
  const isUndecided = timerTournament === 1 && tournmentStatus !== TournamentStatusCode.FINISHED
  return isUndecided || placesPaid <= 0 ? getToBeDecidedText() : placesPaid
}

function getRebuyFacts(details: MiniDetailsModel) {
  const rebuys = details.tournmentRebuyInCount
  const facts = []
  if (details.reEntryAvailable) facts.push({ title: 'Re-entries', value: rebuys })
  else if (!details.addonAvailable) facts.push({ title: 'Rebuy', value: toPositiveOrDash(rebuys) })
  if (details.addonAvailable) {
    const addons = toPositiveOrDash(details.tournmentAddOnCount)
    facts.push({ title: '', value: `Rebuy In : ${toPositiveOrDash(rebuys)}\nAdd-On : ${addons}` })
  }
  return facts
}

export type Fact = { title: string; value: unknown; mark?: 'cup' | 'rise' }

/** Returns the facts in the tournament drawer, row by row. */
export const getFactRows = (details: MiniDetailsModel): Fact[][] => [
  [
    { title: 'Level', value: details.currentLevel },
    { title: 'Prize', value: details.prize, mark: 'cup' },
    { title: 'Next Level', value: details.nextLevel },
  ],
  [
    { title: 'Rank', value: details.rank },
    {
      title: '',
      value:
        details.tournmentStatus === TournamentStatusCode.FINISHED ? 'Late Registration not available' : details.lateReg,
    },
    { title: 'Entrants', value: `${details.entries}/${details.tournmentMaxEntries ?? '-'}` },
  ],
  [
    { title: 'Paid', value: getPlacesPaid(details) },
    { title: 'Blinds Up In', value: details.blindsUpIn, mark: 'rise' },
    ...getRebuyFacts(details),
  ],
]
