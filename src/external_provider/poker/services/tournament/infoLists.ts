import { formatKLCValue, money, sum } from '#poker/core/amounts'
import { num, type Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import { ownValue } from '#shared/own'
import { isSet } from '#shared/text'
import { type DetailsRecord, type InfoItem, isBounty } from './detailsRecord'
import { placesPaid } from './terms'

/** The captioned values of the first tab. */
export const mainInfoOf = (record: DetailsRecord) => ({
  statusModel: statusModel(record),
  startingChipsModel: startingChips(record),
  tournamentDetailsOnStart: stacks(record),
  tournamentPauseAndResumeModel: pauses(record),
  addonRebuyFeeModel: fees(record),
  addonRebuyCount: counts(record),
  isTwodayTournament: !!record.details.twoDayTournament,
  nextBreakIn: nextBreak(record),
})

const item = (key: string, heading: string, value: Num): InfoItem => ({ [key]: { heading, value } })

function statusModel(record: DetailsRecord) {
  const { details, tournamentPlayerList } = record
  const hasBounty = isBounty(details.bountyTournament)
  const bounty = hasBounty ? `(${sum(details.tournmentBountyAmount, details.tournmentBountyEntryFee)})` : ''
  const price = `${money(sum(details.tournmentBuyIn, details.tournmentEntryFee))}${bounty}`
  return [
    item(
      'buyIn',
      hasBounty ? 'Buy-In(Bounty)' : 'Buy-In',
      details.tournmentCoinType === TICKET_COIN ? 'Ticket' : price,
    ),
    item('winners', 'Winners', placesPaid(record)),
    item('players', 'Players', `${tournamentPlayerList.length} / ${num(details.tournmentMaxEntries)}`),
  ]
}

function startingChips({ infoResponse: { startingChips: chips, gameId, playersPerTable } }: DetailsRecord) {
  const { gameNameList } = StaticKey.LOCALE_DATA.LOBBY_TXT
  return [
    item('startingChips', 'Starting Stack', formatKLCValue(chips) ?? '-'),
    item('gameType', 'Game Type', ownValue(gameNameList, gameId) ?? '-'),
    item('playersPerTable', 'Players Per Table', playersPerTable ? `Max ${playersPerTable}` : '-'),
  ]
}

const stacks = ({ details: { smallestStake, averageStake, largestStake } }: DetailsRecord) => [
  item('lowestStack', 'Lowest Stack', given(smallestStake, '-')),
  item('averageStack', 'Average Stack', given(averageStake, '-')),
  item('highestStack', 'Highest Stack', given(largestStake, '-')),
]

const pauses = ({ details }: DetailsRecord) => [
  item('resume', 'Pause Time', details.tournamentPauseTime || 'N/A'),
  item('pause', 'Resume Time', details.tournamentResumeTime || 'N/A'),
  item('start', 'Start Time', details.tournmentStartTime || 'N/A'),
]

function fees({ details, infoResponse }: DetailsRecord) {
  const { addonAvailable, addonAmount, rebuyAvailable, rebuyAmount, bountyAmount, bountyEntryFee } = infoResponse
  const hasBounty = isBounty(infoResponse.bountyTournament)
  const withBounty = (amount: Num = 0) => `${money(amount)}${hasBounty ? `(${sum(bountyAmount, bountyEntryFee)})` : ''}`
  const ending = hasBounty ? ' (Bounty)' : ''
  const again = details.reEntryTournament === 1 ? 'Re-entry' : 'Rebuy'
  return [
    item('addonFee', `Add-on Fee${ending}`, addonAvailable === 1 ? withBounty(addonAmount) : 'N/A'),
    item('rebuyFee', `${again} Fee${ending}`, rebuyAvailable === 1 ? withBounty(rebuyAmount) : 'N/A'),
  ]
}

const counts = ({ details, infoResponse: { addonAvailable, rebuyAvailable } }: DetailsRecord) => [
  item('addonCount', 'Total Add-ons', addonAvailable === 1 ? details.tournmentAddOnCount : 'N/A'),
  item(
    'rebuyCount',
    details.reEntryTournament === 1 ? 'Total Reentry' : 'Total Rebuys',
    rebuyAvailable === 1 ? details.tournmentRebuyInCount : 'N/A',
  ),
]

function nextBreak({ details }: DetailsRecord) {
  if (given(details.nextBreak, '') !== '') return `Next Break in ${details.nextBreak} Minutes`
  return isSet(details.isBreak) ? 'Tournament is On Break' : ''
}

/** An empty text stands for a figure that does not exist yet. */
const given = (value: Num | null | undefined, otherwise: string) =>
  value === '' || value === null || value === undefined ? otherwise : value
