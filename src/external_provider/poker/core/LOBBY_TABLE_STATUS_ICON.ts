import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { StaticKey } from './StaticKey'

const iconKeys = StaticKey.LOBBY_ICONS

const iconsByKey = new Map<string, typeof LOBBY_TABLE_LIST.blindIcon>([
  [iconKeys.blindIcon, LOBBY_TABLE_LIST.blindIcon],
  [iconKeys.buyinIcon, LOBBY_TABLE_LIST.buyinIcon],
  [iconKeys.playersIcon, LOBBY_TABLE_LIST.playersIcon],
  [iconKeys.prizeIcon, LOBBY_TABLE_LIST.prizeIcon],
  [iconKeys.prizeIconTour, LOBBY_TABLE_LIST.prizeIconTour],
  [iconKeys.winnerIconTour, LOBBY_TABLE_LIST.winnerIconTour],
  [iconKeys.playersIconTour, LOBBY_TABLE_LIST.playersIconTour],
  [iconKeys.ticketIcon, LOBBY_LIST_DESKTOP.tourney_icon_ticket],
])

/** Returns the icon for a cell of a lobby row. `key` is the cell's `icon` field. */
export const LOBBY_TABLE_STATUS_ICON = (key: string) => iconsByKey.get(key)
