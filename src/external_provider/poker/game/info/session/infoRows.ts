import { toNumber } from '#poker/core/toNumber'
import { tournamentMainInfoTitles as titles } from '#poker/core/PokerConstants'
import { StaticKey } from '#poker/core/StaticKey'
import { getToBeDecidedText } from '#poker/core/texts/currentTexts'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { GameInfo } from '#poker/services/table/board/tableInfo'
import type { TournamentMainInfo } from '#poker/services/table/board/tournamentModels'
import { toHoursAndMinutes } from '#poker/services/tournament/texts'

export type InfoRow = { name: string; value: string }

const createRow = (name: string, value: unknown): InfoRow => ({ name, value: String(value) })
const formatWithUnit = (value: number | undefined, unit: string) => (value === undefined ? '-' : `${value} ${unit}`)

/** Returns the rules of a cash table. Values that the table hasn't sent are shown as "-". */
export const createGameInfoRows = (info: Partial<GameInfo> = {}): InfoRow[] => [
  createRow('Table Name', info.tableName ?? '-'),
  createRow('Game Type', info.gameType ?? '-'),
  createRow('Turn Time', formatWithUnit(info.turnTime, 'Sec')),
  createRow('Extra Time', formatWithUnit(info.extraTime, 'Sec')),
  createRow('Table Stake', info.tableStake ?? '-'),
  createRow('Anti-Banking', formatWithUnit(info.antiBanking, 'min')),
]

/** Returns the state of a tournament, as far as its table has received it. */
export function createTournamentRows(info: TournamentMainInfo): InfoRow[] {
  const { currentLevel, nextLevel } = info.miniTournamentsInfo
  const isTimed = toNumber(info.timerTournament) === 1
  const isUndecided = isTimed && info.tournmentStatus !== TournamentStatusCode.FINISHED
  const lateReg = toNumber(info.lateReg)
  const rows = [
    createRow(titles.Type, info.type),
    createRow(titles.Limit, info.limit),
    createRow(titles.TurnTime, `${info.turnTime}s`),
    createRow(titles.TimeBank, `${info.timeBank}s`),
    createRow(titles.MyPosition, info.myPosition),
    createRow(titles.CurrentLevel, currentLevel || '-/-'),
    createRow(titles.NextLevel, nextLevel || '-/-'),
    createRow(titles.CurrentBlind, info.currentBlind),
    createRow(titles.NextBlind, info.nextBlind),
    createRow(titles.PlacesPaid, isUndecided ? getToBeDecidedText() : (info.placespaid ?? getToBeDecidedText())),
    createRow(titles.PrizePool, toNumber(info.prizePool) > 0 ? info.prizePool : getToBeDecidedText()),
    createRow(titles.HighestStack, info.highestStack),
    createRow(titles.AverageStack, info.averageStack),
    createRow(titles.LowestStack, info.lowestStack),
    createRow(titles.LateRegistration, lateReg > 0 ? toHoursAndMinutes(lateReg) : 'NA'),
  ]
  if (isTimed)
    rows.push(
      createRow(titles.TournamentEndsIn, `${info.timerEndsin} ${StaticKey.LOCALE_DATA.LOBBY_TXT.timerTour.Mins}`),
    )
  return rows
}
