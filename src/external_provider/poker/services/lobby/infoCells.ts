import { formatKLCValue, sum } from '#poker/core/amounts'
import type { InfoCell } from '#poker/core/lobbyModel'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { shownTexts, toBeDecided } from '#poker/core/texts/shownTexts'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'
import { TourKind, TourStatus } from '#poker/services/protocol/tournamentCodes'
import { isGroupedView } from './joinState'

/** A tournament of several days of which this is the second. */
const SECOND_DAY = 2

/** The captioned values of a row, three for a table and four for a tournament. */
export const createLobbyTableConfig = (entry: ServerEntry): InfoCell[] =>
  entry.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? tournamentCells(entry) : tableCells(entry)

function tableCells(entry: ServerEntry): InfoCell[] {
  const { blind_text, buyin_txt, players_text } = shownTexts().LOBBY_TXT.cashPracticeTableList
  const { blindIcon, buyinIcon, playersIcon } = StaticKey.LOBBY_ICONS
  const players = num(isGroupedView() ? entry.playersCount : entry.currentPlayerCount)
  return [
    { icon: blindIcon, title: blind_text, value: `${num(entry.smallBlind)}/${num(entry.bigBlind)}` },
    { icon: buyinIcon, title: buyin_txt, value: `${num(entry.minBuyIn)}/${num(entry.maxBuyIn)}` },
    { icon: playersIcon, title: players_text, value: `${players} playing` },
  ]
}

function tournamentCells(entry: ServerEntry): InfoCell[] {
  const { prize_txt, winners_text, buyin_txt } = shownTexts().LOBBY_TXT.tournamentTableList
  const { ticketIcon, buyinIcon, prizeIconTour, winnerIconTour, playersIconTour } = StaticKey.LOBBY_ICONS
  const winsTicket =
    entry.filterType === TourKind.SATELLITE || (entry.filterType === TourKind.FLIGHT && entry.multiDay === SECOND_DAY)
  const costsTicket = winsTicket || entry.filterType === TourKind.TICKET
  return [
    {
      icon: costsTicket ? ticketIcon : buyinIcon,
      title: '',
      value: costsTicket ? 'Ticket' : formatKLCValue(priceOf(entry)),
    },
    {
      icon: prizeIconTour,
      title: prize_txt,
      value: winsTicket ? 'Ticket' : formatKLCValue(num(entry.tournamentWinAmount)),
    },
    { icon: winnerIconTour, title: winners_text, value: placesPaid(entry) },
    {
      icon: playersIconTour,
      title: buyin_txt,
      value: `${num(entry.tournamentPlayerCount)}/${num(entry.tournamentMaxPlayers)}`,
    },
  ]
}

function priceOf({ buyIn, entryFee, bountyTournament, bountyAmount, bountyEntryFee }: ServerEntry) {
  const hasBounty = bountyTournament === 1 || bountyTournament === 2
  return sum(buyIn, entryFee, ...(hasBounty ? [bountyAmount, bountyEntryFee] : []))
}

/** Timed tournaments and those of several days know their winners only at the end. */
function placesPaid({ tournamentStatus, timerTournament, multiDay, noOfPlacesPaid }: ServerEntry) {
  const isOpen = timerTournament === 1 || multiDay === 1 || multiDay === 2
  if (tournamentStatus !== TourStatus.FINISHED && isOpen) return toBeDecided()
  return multiDay === 1 && noOfPlacesPaid === 0 ? toBeDecided() : noOfPlacesPaid
}
