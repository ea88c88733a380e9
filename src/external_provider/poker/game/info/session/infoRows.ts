import { num } from '#poker/core/num'
import { tournamentMainInfoTitles as titles } from '#poker/core/PokerConstants'
import { StaticKey } from '#poker/core/StaticKey'
import { toBeDecided } from '#poker/core/texts/shownTexts'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { GameInfo } from '#poker/services/table/board/tableInfo'
import type { TournamentMainInfo } from '#poker/services/table/board/tournamentModels'
import { toHoursAndMinutes } from '#poker/services/tournament/texts'

export type InfoRow = { name: string; value: string }

const row = (name: string, value: unknown): InfoRow => ({ name, value: String(value) })
const measured = (value: number | undefined, unit: string) => (value === undefined ? '-' : `${value} ${unit}`)

/** The rules of a cash table; a table that has not told them shows dashes. */
export const gameInfoRows = (info: Partial<GameInfo> = {}): InfoRow[] => [
  row('Table Name', info.tableName ?? '-'),
  row('Game Type', info.gameType ?? '-'),
  row('Turn Time', measured(info.turnTime, 'Sec')),
  row('Extra Time', measured(info.extraTime, 'Sec')),
  row('Table Stake', info.tableStake ?? '-'),
  row('Anti-Banking', measured(info.antiBanking, 'min')),
]

/** How a tournament stands, as its table knows it. */
export function tournamentRows(info: TournamentMainInfo): InfoRow[] {
  const { currentLevel, nextLevel } = info.miniTournamentsInfo
  const isTimed = num(info.timerTournament) === 1
  const isOpen = isTimed && info.tournmentStatus !== TourStatus.FINISHED
  const lateReg = num(info.lateReg)
  const rows = [
    row(titles.Type, info.type),
    row(titles.Limit, info.limit),
    row(titles.TurnTime, `${info.turnTime}s`),
    row(titles.TimeBank, `${info.timeBank}s`),
    row(titles.MyPosition, info.myPosition),
    row(titles.CurrentLevel, currentLevel || '-/-'),
    row(titles.NextLevel, nextLevel || '-/-'),
    row(titles.CurrentBlind, info.currentBlind),
    row(titles.NextBlind, info.nextBlind),
    row(titles.PlacesPaid, isOpen ? toBeDecided() : (info.placespaid ?? toBeDecided())),
    row(titles.PrizePool, num(info.prizePool) > 0 ? info.prizePool : toBeDecided()),
    row(titles.HighestStack, info.highestStack),
    row(titles.AverageStack, info.averageStack),
    row(titles.LowestStack, info.lowestStack),
    row(titles.LateRegistration, lateReg > 0 ? toHoursAndMinutes(lateReg) : 'NA'),
  ]
  if (isTimed)
    rows.push(row(titles.TournamentEndsIn, `${info.timerEndsin} ${StaticKey.LOCALE_DATA.LOBBY_TXT.timerTour.Mins}`))
  return rows
}
