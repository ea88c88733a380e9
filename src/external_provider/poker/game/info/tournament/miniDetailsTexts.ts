import { num } from '#poker/core/num'
import { tournamentMainInfoTitles } from '#poker/core/PokerConstants'
import { StaticKey } from '#poker/core/StaticKey'
import { toBeDecided } from '#poker/core/texts/shownTexts'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentMainInfo } from '#poker/services/table/board/tournamentModels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { shortened } from '#shared/text'

const LONGEST_NAME = 23

export const headerName = (name: string) => shortened(name, LONGEST_NAME)

/** "Tournament Ends In 42Mins"; only a timed tournament has an end. */
export const endsInText = ({ timerTournament, timerEndsin }: TournamentMainInfo) =>
  timerTournament === 1
    ? `${tournamentMainInfoTitles.TournamentEndsIn} ${timerEndsin}${StaticKey.LOCALE_DATA.LOBBY_TXT.timerTour.Mins}`
    : ''

const countOrDash = (count: unknown) => (num(count) > 0 ? num(count) : '-')

/** A timed tournament pays by the final stacks. */
function paidText({ timerTournament, tournmentStatus, placesPaid }: MiniDetailsModel) {
  const isOpen = timerTournament === 1 && tournmentStatus !== TourStatus.FINISHED
  return isOpen || placesPaid <= 0 ? toBeDecided() : placesPaid
}

function rebuyFacts(details: MiniDetailsModel) {
  const rebuys = details.tournmentRebuyInCount
  const facts = []
  if (details.reEntryAvailable) facts.push({ title: 'Re-entries', value: rebuys })
  else if (!details.addonAvailable) facts.push({ title: 'Rebuy', value: countOrDash(rebuys) })
  if (details.addonAvailable) {
    const addons = countOrDash(details.tournmentAddOnCount)
    facts.push({ title: '', value: `Rebuy In : ${countOrDash(rebuys)}\nAdd-On : ${addons}` })
  }
  return facts
}

export type Fact = { title: string; value: unknown; mark?: 'cup' | 'rise' }

/** The head of the drawer, row by row. */
export const factRows = (details: MiniDetailsModel): Fact[][] => [
  [
    { title: 'Level', value: details.currentLevel },
    { title: 'Prize', value: details.prize, mark: 'cup' },
    { title: 'Next Level', value: details.nextLevel },
  ],
  [
    { title: 'Rank', value: details.rank },
    {
      title: '',
      value: details.tournmentStatus === TourStatus.FINISHED ? 'Late Registration not available' : details.lateReg,
    },
    { title: 'Entrants', value: `${details.entries}/${details.tournmentMaxEntries ?? '-'}` },
  ],
  [
    { title: 'Paid', value: paidText(details) },
    { title: 'Blinds Up In', value: details.blindsUpIn, mark: 'rise' },
    ...rebuyFacts(details),
  ],
]
