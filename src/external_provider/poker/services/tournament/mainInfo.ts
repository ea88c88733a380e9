import { formatKLCValue, formatMoney, sumAmounts } from '#poker/core/amounts'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import { getOwnValue } from '#shared/getOwnValue'
import { parseFlag } from '#shared/text'
import { type DetailsRecord, type InfoItem, isBounty } from './detailsRecord'
import { formatPlacesPaid } from './terms'

/** Returns the labelled values on the first tab of the tournament page. */
export const createMainInfo = (record: DetailsRecord) => ({
  statusModel: createStatusItems(record),
  startingChipsModel: createSetupItems(record),
  tournamentDetailsOnStart: createStackItems(record),
  tournamentPauseAndResumeModel: createPauseItems(record),
  addonRebuyFeeModel: createRebuyFeeItems(record),
  addonRebuyCount: createRebuyCountItems(record),
  isTwodayTournament: !!record.details.twoDayTournament,
  nextBreakIn: formatNextBreak(record),
})

const createInfoItem = (key: string, heading: string, value: NumberLike): InfoItem => ({ [key]: { heading, value } })

function createStatusItems(record: DetailsRecord) {
  const { details, tournamentPlayerList } = record
  const hasBounty = isBounty(details.bountyTournament)
  const bounty = hasBounty ? `(${sumAmounts(details.tournmentBountyAmount, details.tournmentBountyEntryFee)})` : ''
  const price = `${formatMoney(sumAmounts(details.tournmentBuyIn, details.tournmentEntryFee))}${bounty}`
  return [
    createInfoItem(
      'buyIn',
      hasBounty ? 'Buy-In(Bounty)' : 'Buy-In',
      details.tournmentCoinType === TICKET_COIN ? 'Ticket' : price,
    ),
    createInfoItem('winners', 'Winners', formatPlacesPaid(record)),
    createInfoItem('players', 'Players', `${tournamentPlayerList.length} / ${toNumber(details.tournmentMaxEntries)}`),
  ]
}

function createSetupItems({ infoResponse: { startingChips: chips, gameId, playersPerTable } }: DetailsRecord) {
  const { gameNameList } = StaticKey.LOCALE_DATA.LOBBY_TXT
  return [
    createInfoItem('startingChips', 'Starting Stack', formatKLCValue(chips) ?? '-'),
    createInfoItem('gameType', 'Game Type', getOwnValue(gameNameList, gameId) ?? '-'),
    createInfoItem('playersPerTable', 'Players Per Table', playersPerTable ? `Max ${playersPerTable}` : '-'),
  ]
}

const createStackItems = ({ details: { smallestStake, averageStake, largestStake } }: DetailsRecord) => [
  createInfoItem('lowestStack', 'Lowest Stack', valueOrDefault(smallestStake, '-')),
  createInfoItem('averageStack', 'Average Stack', valueOrDefault(averageStake, '-')),
  createInfoItem('highestStack', 'Highest Stack', valueOrDefault(largestStake, '-')),
]

const createPauseItems = ({ details }: DetailsRecord) => [
  createInfoItem('resume', 'Pause Time', details.tournamentPauseTime || 'N/A'),
  createInfoItem('pause', 'Resume Time', details.tournamentResumeTime || 'N/A'),
  createInfoItem('start', 'Start Time', details.tournmentStartTime || 'N/A'),
]

function createRebuyFeeItems({ details, infoResponse }: DetailsRecord) {
  const { addonAvailable, addonAmount, rebuyAvailable, rebuyAmount, bountyAmount, bountyEntryFee } = infoResponse
  const hasBounty = isBounty(infoResponse.bountyTournament)
  const formatFee = (amount: NumberLike = 0) =>
    `${formatMoney(amount)}${hasBounty ? `(${sumAmounts(bountyAmount, bountyEntryFee)})` : ''}`
  const headingSuffix = hasBounty ? ' (Bounty)' : ''
  const entryKind = details.reEntryTournament === 1 ? 'Re-entry' : 'Rebuy'
  return [
    createInfoItem('addonFee', `Add-on Fee${headingSuffix}`, addonAvailable === 1 ? formatFee(addonAmount) : 'N/A'),
    createInfoItem(
      'rebuyFee',
      `${entryKind} Fee${headingSuffix}`,
      rebuyAvailable === 1 ? formatFee(rebuyAmount) : 'N/A',
    ),
  ]
}

const createRebuyCountItems = ({ details, infoResponse: { addonAvailable, rebuyAvailable } }: DetailsRecord) => [
  createInfoItem('addonCount', 'Total Add-ons', addonAvailable === 1 ? details.tournmentAddOnCount : 'N/A'),
  createInfoItem(
    'rebuyCount',
    details.reEntryTournament === 1 ? 'Total Reentry' : 'Total Rebuys',
    rebuyAvailable === 1 ? details.tournmentRebuyInCount : 'N/A',
  ),
]

function formatNextBreak({ details }: DetailsRecord) {
  if (valueOrDefault(details.nextBreak, '') !== '') return `Next Break in ${details.nextBreak} Minutes`
  return parseFlag(details.isBreak) ? 'Tournament is On Break' : ''
}

/** Returns the value, or `fallback` if it is missing. Servers send missing values as empty text. */
const valueOrDefault = (value: NumberLike | null | undefined, fallback: string) =>
  value === '' || value === null || value === undefined ? fallback : value
