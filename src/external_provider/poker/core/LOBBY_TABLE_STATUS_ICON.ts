import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { StaticKey } from './StaticKey'

const keys = StaticKey.LOBBY_ICONS

const pictures = new Map<string, typeof LOBBY_TABLE_LIST.blindIcon>([
  [keys.blindIcon, LOBBY_TABLE_LIST.blindIcon],
  [keys.buyinIcon, LOBBY_TABLE_LIST.buyinIcon],
  [keys.playersIcon, LOBBY_TABLE_LIST.playersIcon],
  [keys.prizeIcon, LOBBY_TABLE_LIST.prizeIcon],
  [keys.prizeIconTour, LOBBY_TABLE_LIST.prizeIconTour],
  [keys.winnerIconTour, LOBBY_TABLE_LIST.winnerIconTour],
  [keys.playersIconTour, LOBBY_TABLE_LIST.playersIconTour],
  [keys.ticketIcon, LOBBY_LIST_DESKTOP.tourney_icon_ticket],
])

/** The picture of a row's cell, by the cell's icon key. */
export const LOBBY_TABLE_STATUS_ICON = (key: string) => pictures.get(key)
