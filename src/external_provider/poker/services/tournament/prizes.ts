import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CURRENCY } from '#poker/core/currency'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { toText } from '#shared/text'
import { type DetailsRecord, isMultiDay } from './detailsRecord'
import { moveOwnRowToTop } from './entries'
import { wrapData } from './texts'

export type PrizeRow = {
  rank: NumberLike
  /** The winner's name, or "-" before there is one. */
  visible: string
  value: string
  percentage: string
  percentageTextColor: string
}

/** If there is a `notice`, the screen shows it instead of the rows. */
type Prizes = { notice?: string; rows: PrizeRow[] }

const { common, popups } = ColorPalettesProvider

/** Returns the text colour for a prize, which depends on its share of the prize pool, except on desktop. */
export function updatePercentageColor(totalPrize: number, amount: number) {
  if (StaticKey.ORIENTATION_TYPE === 'd') return common.text_colors.secondary_text
  const share = totalPrize ? (100 * amount) / totalPrize : amount && Infinity
  if (share > 60) return popups.primary_btn
  return share > 35 ? popups.secondary_btn : popups.error_bg
}

export function createPrizes(record: DetailsRecord): Prizes {
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  return {
    notice: getPrizeNotice(record),
    rows: moveOwnRowToTop(createPrizeRows(record), ({ visible }) => visible === ownName),
  }
}

function getPrizeNotice(record: DetailsRecord) {
  const { details, tournamentPriceList, tournamentWinnerList } = record
  if (details.timerTournament === 1 && details.tournmentStatus !== TournamentStatusCode.FINISHED)
    return 'Prize will be distributed at end of the tourney based on the players stacks'
  const isOpen = isMultiDay(record) && !tournamentPriceList.length && !tournamentWinnerList?.length
  return isOpen ? details.tournmentDesc : undefined
}

function createPrizeRows({
  details,
  tournamentPriceList,
  tournamentWinnerList,
  parentTournamentDetails,
}: DetailsRecord) {
  const createRow = (rank: NumberLike, winnerName: string, prize: string, currency?: string): PrizeRow => {
    const [amount = '', percentage = ''] = toText(prize).split(' ')
    return {
      rank,
      visible: winnerName,
      value: currency === undefined ? amount : `${currency} ${toNumber(amount)}`,
      percentage,
      percentageTextColor: updatePercentageColor(toNumber(details.tournmentPrize), toNumber(amount)),
    }
  }
  // Show the winners as soon as there are any. Until then, some servers send an empty list.
  if (tournamentWinnerList?.length)
    return tournamentWinnerList.map(({ rank, userName, prizeDetails }) =>
      createRow(rank, wrapData(toText(userName) || '-'), prizeDetails),
    )
  const currency = parentTournamentDetails ? '' : CURRENCY
  return tournamentPriceList.map(({ lable, value }) => createRow(lable, '-', value, currency))
}
