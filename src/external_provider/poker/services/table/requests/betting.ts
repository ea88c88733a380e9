import { englishTexts } from '#poker/core/englishTexts'
import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '../GameDataService'
import { sessions } from '../registry'
import { notSent } from '../TableConnection'
import { isAmount } from './isAmount'

/** Raising and betting are one request: the chips to add now. */
export function raiseRequest(table: GameDataService, roomId: Num, amount: Num) {
  const betAmount = Number(amount)
  return isAmount(betAmount) ? table.send('RaiseRequest', { roomId, betAmount }) : notSent('no amount')
}

/** Chooses ahead of the own turn; -1 takes the choice back. */
export function sendAdvancedCheckboxRequest(table: GameDataService, roomId: Num, checkKey: number, amount: Num = 0) {
  const betAmount = Number(amount)
  return isAmount(betAmount)
    ? table.send('AdvancedCheckUpdateAction', { roomId, checkKey, betAmount })
    : notSent('no amount')
}

/** The setting follows once the server has agreed. */
export const straddleRequest = (table: GameDataService, straddle: boolean, boardId: string, roomId: Num) =>
  table.send('StraddleRequest', { straddle, roomId }, ({ err }) => {
    const { straddle: title } = StaticKey.LOCALE_DATA.gameSettingsList ?? englishTexts.gameSettingsList
    const row = sessions.get(boardId)?.boardModel.tableSettings.find((setting) => setting.title === title)
    if (row && !err) row.active = straddle
  })
