import { GAME_MENU } from '#poker/customer_build_config/images/GAME_MENU'
import { LOBBY_MENU } from '#poker/customer_build_config/images/LOBBY_MENU'
import { TOURNAMENT_DETAILS_ICONS as icons } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { IN_APP_SCREEN_EVENT_NAMES } from './PokerConstants'
import { StaticKey } from './StaticKey'

export const GENERATE_LOBBY_MENU_LIST = () => {
  const { changepassword, logout } = StaticKey.LOCALE_DATA.hamburgerMenu
  const navigationType = IN_APP_SCREEN_EVENT_NAMES.navigateType.open
  return [
    { id: 1, title: changepassword, icon: LOBBY_MENU.about, navigationType, navigationLink: 'changepassword' },
    { id: 2, title: logout, icon: LOBBY_MENU.logout, navigationType, navigationLink: 'logout' },
  ]
}

/** Returns the entries of a table's menu. Other code identifies an entry by its title in the current language. */
const createGameMenu = (hasSeatToLeave: boolean) => {
  const texts = StaticKey.LOCALE_DATA.gameHamburgerMenu
  const entries = [
    { title: texts.backToLobby, icon: GAME_MENU.back_to_lobby },
    ...(hasSeatToLeave ? [{ title: texts.leaveSeat, icon: GAME_MENU.leave_seat }] : []),
    { title: texts.exitTable, icon: GAME_MENU.exit_table },
    { title: texts.tableThemes, icon: GAME_MENU.table_theme },
    { title: texts.handRankings, icon: GAME_MENU.hand_ranking },
    { title: texts.vibration, icon: GAME_MENU.vibrate },
    { title: texts.sound, icon: GAME_MENU.sounds },
  ]
  return entries.map((entry, id) => ({ id, ...entry, show: true }))
}

export const GENERATE_GAME_MENU_LIST = () => createGameMenu(true)

/** Omits "Leave Seat", because players can't give up their seat in a tournament. */
export const GENERATE_TOURNAMENT_GAME_MENU_LIST = () => createGameMenu(false)

export const GENERATE_TOURNAMENT_DETAILS_LIST = () => [
  { id: 0, title: 'DETAILS', icon: { active: icons.mainInfo, inactive: icons.mainInfoInactive } },
  { id: 1, title: 'ENTRIES', icon: { active: icons.entries, inactive: icons.entriesInactive } },
  { id: 2, title: 'TABLES', icon: { active: icons.tables, inactive: icons.tablesInactive } },
  { id: 3, title: 'PRIZES', icon: { active: icons.prizes, inactive: icons.prizesInactive } },
  { id: 4, title: 'PAYOUTS', icon: { active: icons.payouts, inactive: icons.payoutsInactive } },
]
