import { formatKLCValue, sumAmounts } from '#poker/core/amounts'
import type { InfoCell } from '#poker/core/lobbyModel'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { getCurrentTexts, getToBeDecidedText } from '#poker/core/texts/currentTexts'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'
import { TournamentType, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { isGroupedView } from './joinState'

/** Value of `multiDay` for the second day of a tournament. */
const SECOND_DAY = 2

/** Returns a row's labelled values: three for a table, four for a tournament. */
export const createLobbyTableConfig = (entry: ServerEntry): InfoCell[] =>
  entry.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? createTournamentCells(entry) : createTableCells(entry)

function createTableCells(entry: ServerEntry): InfoCell[] {
  const { blind_text, buyin_txt, players_text } = getCurrentTexts().LOBBY_TXT.cashPracticeTableList
  const { blindIcon, buyinIcon, playersIcon } = StaticKey.LOBBY_ICONS
  const players = toNumber(isGroupedView() ? entry.playersCount : entry.currentPlayerCount)
  return [
    { icon: blindIcon, title: blind_text, value: `${toNumber(entry.smallBlind)}/${toNumber(entry.bigBlind)}` },
    { icon: buyinIcon, title: buyin_txt, value: `${toNumber(entry.minBuyIn)}/${toNumber(entry.maxBuyIn)}` },
    { icon: playersIcon, title: players_text, value: `${players} playing` },
  ]
}

function createTournamentCells(entry: ServerEntry): InfoCell[] {
  const { prize_txt, winners_text, buyin_txt } = getCurrentTexts().LOBBY_TXT.tournamentTableList
  const { ticketIcon, buyinIcon, prizeIconTour, winnerIconTour, playersIconTour } = StaticKey.LOBBY_ICONS
  const winsTicket =
    entry.filterType === TournamentType.SATELLITE ||
    (entry.filterType === TournamentType.FLIGHT && entry.multiDay === SECOND_DAY)
  const costsTicket = winsTicket || entry.filterType === TournamentType.TICKET
  return [
    {
      icon: costsTicket ? ticketIcon : buyinIcon,
      title: '',
      value: costsTicket ? 'Ticket' : formatKLCValue(getTotalPrice(entry)),
    },
    {
      icon: prizeIconTour,
      title: prize_txt,
      value: winsTicket ? 'Ticket' : formatKLCValue(toNumber(entry.tournamentWinAmount)),
    },
    { icon: winnerIconTour, title: winners_text, value: formatPlacesPaid(entry) },
    {
      icon: playersIconTour,
      title: buyin_txt,
      value: `${toNumber(entry.tournamentPlayerCount)}/${toNumber(entry.tournamentMaxPlayers)}`,
    },
  ]
}

function getTotalPrice({ buyIn, entryFee, bountyTournament, bountyAmount, bountyEntryFee }: ServerEntry) {
  const hasBounty = bountyTournament === 1 || bountyTournament === 2
  return sumAmounts(buyIn, entryFee, ...(hasBounty ? [bountyAmount, bountyEntryFee] : []))
}

/** Returns the number of paid places. Timer and multi-day tournaments show "TBD" until the number is final. */
function formatPlacesPaid({ tournamentStatus, timerTournament, multiDay, noOfPlacesPaid }: ServerEntry) {
  const isTimedOrMultiDay = timerTournament === 1 || multiDay === 1 || multiDay === 2
  if (tournamentStatus !== TournamentStatusCode.FINISHED && isTimedOrMultiDay) return getToBeDecidedText()
  return multiDay === 1 && noOfPlacesPaid === 0 ? getToBeDecidedText() : noOfPlacesPaid
}
