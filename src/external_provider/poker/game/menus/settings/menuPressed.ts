import { StaticKey } from '#poker/core/StaticKey'
import type { TableSetting } from '#poker/services/table/board/tableInfo'
import { onBBEmit } from '#poker/services/table/bigBlinds'
import { savePreferences } from '#poker/services/table/savePreferences'
import { wasAccepted } from '#poker/services/table/wasAccepted'
import { straddleRequest, updateAutoMuckToggle, updateSitOutToogle } from './seatSettings'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { PopupTable } from '../host/sharedPopups'

/** Applies a changed table setting and returns whether the change was accepted. Some settings close the drawer. */
export async function menuPressed(
  host: SharedPopupController,
  at: PopupTable,
  value: boolean,
  { title }: Pick<TableSetting, 'title'>,
  onBackPress: () => void,
): Promise<boolean> {
  const { table, roomId } = at
  const texts = StaticKey.LOCALE_DATA.gameSettingsList

  const updateTableSetting = (name: string, active: boolean) => {
    const row = table.boardModel.tableSettings.find((setting) => setting.title === name)
    if (row) row.active = active
  }
  const closing = (answer: Promise<boolean>) => {
    onBackPress()
    return answer
  }
  /** Sends the auto rebuy setting. Turning on auto rebuy turns off double rebuy, and the other way round. */
  const rebuy = async (doubleRebuy: boolean) => {
    const other = doubleRebuy ? texts.autoRebuy : texts.doubleRebuy
    const taken = await wasAccepted(table.sendAutoRebuyRequest({ rebuyTarget: value ? 1 : 0, doubleRebuy, roomId }))
    if (taken && value) updateTableSetting(other, false)
    return taken
  }

  const change = () => {
    switch (title) {
      case texts.straddle:
        return closing(straddleRequest(host, at, value))
      case texts.sitOut:
        return closing(updateSitOutToogle(host, at, value))
      case texts.autoMuck:
        return updateAutoMuckToggle(host, at, value)
      case texts.showHand:
        return savePreferences(table, () => ({ showHandStrength: value ? 1 : 0 }))
      case texts.showbb:
      case texts.showStack:
        onBBEmit(table.boardId)
        return Promise.resolve(true)
      case texts.autoRebuy:
        return closing(rebuy(false))
      case texts.doubleRebuy:
        return closing(rebuy(true))
      case texts.addOn:
        return wasAccepted(table.sendAutoAddonRequest({ addonTarget: value ? 1 : 0, roomId }))
      default:
        return Promise.resolve(false)
    }
  }

  const taken = await change()
  if (taken) updateTableSetting(title, value)
  return taken
}
