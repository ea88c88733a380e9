import { StaticKey } from '#poker/core/StaticKey'
import type { TableSetting } from '#poker/services/table/board/tableInfo'
import { onBBEmit } from '#poker/services/table/bigBlinds'
import { savePreferences } from '#poker/services/table/savePreferences'
import { showErrorIfRefused } from '#poker/services/table/showErrorIfRefused'
import { straddleRequest, updateAutoMuckToggle, updateAutoRebuy, updateSitOutToogle } from './seatSettings'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { PopupTable } from '../host/sharedPopups'

/** Applies a changed table setting and returns whether the change was accepted. Some settings close the drawer. */
export async function menuPressed(
  host: SharedPopupController,
  popupTable: PopupTable,
  isOn: boolean,
  { title }: Pick<TableSetting, 'title'>,
  onBackPress: () => void,
): Promise<boolean> {
  const { table, roomId } = popupTable
  const texts = StaticKey.LOCALE_DATA.gameSettingsList

  const updateTableSetting = (name: string, active: boolean) => {
    const row = table.boardModel.tableSettings.find((setting) => setting.title === name)
    if (row) row.active = active
  }
  const closeDrawerWithoutWaiting = (request: Promise<boolean>) => {
    onBackPress()
    return request
  }

  // Changes `tableSettings` itself, because a later choice may already have replaced this one when the server responds.
  if (title === texts.autoRebuy || title === texts.doubleRebuy)
    return closeDrawerWithoutWaiting(updateAutoRebuy(popupTable, isOn, title))

  const applyChange = () => {
    switch (title) {
      case texts.straddle:
        return closeDrawerWithoutWaiting(straddleRequest(host, popupTable, isOn))
      case texts.sitOut:
        return closeDrawerWithoutWaiting(updateSitOutToogle(host, popupTable, isOn))
      case texts.autoMuck:
        return updateAutoMuckToggle(host, popupTable, isOn)
      case texts.showHand:
        return savePreferences(table, () => ({ showHandStrength: isOn ? 1 : 0 }))
      case texts.showbb:
      case texts.showStack:
        onBBEmit(table.boardId)
        return Promise.resolve(true)
      case texts.addOn:
        return showErrorIfRefused(table.sendAutoAddonRequest({ addonTarget: isOn ? 1 : 0, roomId }))
      default:
        return Promise.resolve(false)
    }
  }

  const isAccepted = await applyChange()
  if (isAccepted) updateTableSetting(title, isOn)
  return isAccepted
}
