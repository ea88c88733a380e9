import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLobby } from '#poker/desktop/windowMessages'
import { isTaken } from '#poker/services/table/isTaken'
import { inTurn } from '#poker/services/table/savePreferences'
import { isSelfPlayerSeated } from '../host/leaving'
import type { PopupHost } from '../host/PopupHost'
import type { Where } from '../host/sharedPopups'

/** What only a seated player can ask for. Each says whether the change was taken. */

const refuse = (host: PopupHost, reason: string) => {
  host.showTooltip(reason)
  return Promise.resolve(false)
}

export function straddleRequest(host: PopupHost, { table, roomId }: Where, value: boolean) {
  const { isPlaying, playerInGame } = table.boardModel.playerStatus
  return isSelfPlayerSeated(table) && isPlaying && playerInGame
    ? isTaken(table.straddleRequest(value, table.boardId, roomId))
    : refuse(host, 'Straddle will be available when game is start')
}

export const updateSitOutToogle = (host: PopupHost, { table, roomId }: Where, value: boolean) =>
  isSelfPlayerSeated(table)
    ? isTaken(table.sitOutRequest(value, roomId))
    : refuse(host, 'Sitout will be available after take seat')

export function updateAutoMuckToggle(host: PopupHost, { table, roomId }: Where, value: boolean) {
  if (!isSelfPlayerSeated(table)) {
    host.close('settings')
    return refuse(host, 'Auto Muck will be available after take seat')
  }
  const show = (autoMuck: boolean) => {
    table.emit(PokerEventNames.AM_UPDATE, autoMuck)
    // The preferences are always saved whole, at a desk by any window, and would switch it back.
    StaticKey.THEME_ENGINE_OBJECT.autoMuck = autoMuck ? 1 : 0
    tellLobby({ type: 'themeEngineChange', themeObject: StaticKey.THEME_ENGINE_OBJECT })
  }
  return inTurn(async () => {
    const answer = isTaken(table.autoMuckRequest({ roomId, autoMuck: value }))
    show(value)
    const taken = await answer
    if (!taken) show(!value)
    return taken
  })
}
