import { lobby } from './lobby'
import { table } from './table'
import { tournament } from './tournament'
import { unread } from './unread'

export type PokerTextTable = typeof lobby & typeof table & typeof tournament & typeof unread

type Group = Record<string, unknown>

const without = (group: Group, ...keys: string[]): Group =>
  Object.fromEntries(Object.entries(group).filter(([key]) => !keys.includes(key)))

const isGroup = (value: unknown): value is Group => typeof value === 'object' && value !== null && !Array.isArray(value)

/** One table of several. A group may stand in more than one of them, an entry never does. */
function together(tables: Group[]): Group {
  const all: Group = {}
  for (const [key, value] of tables.flatMap((table) => Object.entries(table))) {
    const known = all[key]
    all[key] = isGroup(value) && isGroup(known) ? together([known, value]) : value
  }
  return all
}

/** A table whose missing groups and words are read from the English one. */
function onTopOfEnglish(own: Group, english: Group): Group {
  const table = Object.create(english) as Group
  for (const [key, value] of Object.entries(own)) {
    const below = english[key]
    table[key] = isGroup(value) && isGroup(below) ? onTopOfEnglish(value, below) : value
  }
  return table
}

const englishTexts = together([lobby, table, tournament, unread]) as PokerTextTable
const { LOBBY_TXT, hamburgerMenu, gameSettingsList, tournamentDetailsLobby } = englishTexts

const regional = onTopOfEnglish(
  {
    MAINTENANCE: englishTexts.MAINTENANCE,
    LOBBY_TXT: {
      ...without(LOBBY_TXT, 'addCash', 'gameNameList', 'tileList', 'DesktopLobbyTexts', 'timerTour'),
      empty_table_text: 'No games to display. Please try checking/un-checking some of the filters.',
      lobbyHeaderComponent: { heading: 'Poker' },
      filterMenu: {
        ...LOBBY_TXT.filterMenu,
        filterCategory: without(LOBBY_TXT.filterMenu.filterCategory, 'blinds', 'buyin', 'tables', 'games', 'features'),
      },
      cashPracticeTableList: { ...LOBBY_TXT.cashPracticeTableList, 1: 'NHLE', 17: '5PLO', 20: '6PLO' },
      lobbyPopupText: without(LOBBY_TXT.lobbyPopupText, 'already_login_session', 'server_error_txt'),
    },
    waitingButton: englishTexts.waitingButton,
    tournamentStatus: englishTexts.tournamentStatus,
    hamburgerMenu: without(hamburgerMenu, 'avatar', 'changepassword'),
    gameHamburgerMenu: englishTexts.gameHamburgerMenu,
    gameSettingsList: { ...without(gameSettingsList, 'showbb'), showStack: 'Show stack in BB (cash games)' },
    handHistoryPopupList: englishTexts.handHistoryPopupList,
    tournamentDetailsLobby: without(tournamentDetailsLobby, 'flightTour', 'flightChild'),
    QUICK_REPLY_LIST: englishTexts.QUICK_REPLY_LIST,
  },
  englishTexts,
) as PokerTextTable

export const PokerTexts = { en: englishTexts, myn: regional, tn: regional }
