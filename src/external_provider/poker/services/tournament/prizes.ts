import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CURRENCY } from '#poker/core/currency'
import { num, type Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { text } from '#shared/text'
import { type DetailsRecord, isMultiDay } from './detailsRecord'
import { ownFirst } from './entries'
import { wrapData } from './texts'

export type PrizeRow = {
  rank: Num
  /** The winner, "-" before there is one. */
  visible: string
  value: string
  percentage: string
  percentageTextColor: string
}

/** While there is a notice, the player reads it in place of the rows. */
type Prizes = { notice?: string; rows: PrizeRow[] }

const { common, popups } = ColorPalettesProvider

/** How large a part of the prize pool a place gets. */
export function updatePercentageColor(totalPrize: number, amount: number) {
  if (StaticKey.ORIENTATION_TYPE === 'd') return common.text_colors.secondary_text
  const share = totalPrize ? (100 * amount) / totalPrize : amount && Infinity
  if (share > 60) return popups.primary_btn
  return share > 35 ? popups.secondary_btn : popups.error_bg
}

export function prizesOf(record: DetailsRecord): Prizes {
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  return { notice: noticeOf(record), rows: ownFirst(rowsOf(record), ({ visible }) => visible === ownName) }
}

function noticeOf(record: DetailsRecord) {
  const { details, tournamentPriceList, tournamentWinnerList } = record
  if (details.timerTournament === 1 && details.tournmentStatus !== TourStatus.FINISHED)
    return 'Prize will be distributed at end of the tourney based on the players stacks'
  const isOpen = isMultiDay(record) && !tournamentPriceList.length && !tournamentWinnerList?.length
  return isOpen ? details.tournmentDesc : undefined
}

function rowsOf({ details, tournamentPriceList, tournamentWinnerList, parentTournamentDetails }: DetailsRecord) {
  const row = (rank: Num, visible: string, prize: string, currency?: string): PrizeRow => {
    const [amount = '', percentage = ''] = text(prize).split(' ')
    return {
      rank,
      visible,
      value: currency === undefined ? amount : `${currency} ${num(amount)}`,
      percentage,
      percentageTextColor: updatePercentageColor(num(details.tournmentPrize), num(amount)),
    }
  }
  // Some servers send an empty list while nobody has won.
  if (tournamentWinnerList?.length)
    return tournamentWinnerList.map(({ rank, userName, prizeDetails }) =>
      row(rank, wrapData(text(userName) || '-'), prizeDetails),
    )
  const currency = parentTournamentDetails ? '' : CURRENCY
  return tournamentPriceList.map(({ lable, value }) => row(lable, '-', value, currency))
}
