import { lobbyTexts } from './lobby'
import { tableTexts } from './table'
import { tournamentTexts } from './tournament'
import { unusedTexts } from './unusedTexts'

export type PokerTextTable = typeof lobbyTexts & typeof tableTexts & typeof tournamentTexts & typeof unusedTexts

type TextGroup = Record<string, unknown>

const omitKeys = (group: TextGroup, ...keys: string[]): TextGroup =>
  Object.fromEntries(Object.entries(group).filter(([key]) => !keys.includes(key)))

const isGroup = (value: unknown): value is TextGroup =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Merges text tables. A group may be split across several tables, but each text must be in only one. */
function mergeTexts(tables: TextGroup[]): TextGroup {
  const merged: TextGroup = {}
  for (const [key, value] of tables.flatMap((table) => Object.entries(table))) {
    const existing = merged[key]
    merged[key] = isGroup(value) && isGroup(existing) ? mergeTexts([existing, value]) : value
  }
  return merged
}

/** Returns a text table that falls back to English for missing groups and texts. */
function withEnglishFallback(texts: TextGroup, english: TextGroup): TextGroup {
  const table = Object.create(english) as TextGroup
  for (const [key, value] of Object.entries(texts)) {
    const englishValue = english[key]
    table[key] = isGroup(value) && isGroup(englishValue) ? withEnglishFallback(value, englishValue) : value
  }
  return table
}

const englishTexts = mergeTexts([lobbyTexts, tableTexts, tournamentTexts, unusedTexts]) as PokerTextTable
const { LOBBY_TXT, hamburgerMenu, gameSettingsList, tournamentDetailsLobby } = englishTexts

const regionalTexts = withEnglishFallback(
  {
    MAINTENANCE: englishTexts.MAINTENANCE,
    LOBBY_TXT: {
      ...omitKeys(LOBBY_TXT, 'addCash', 'gameNameList', 'tileList', 'DesktopLobbyTexts', 'timerTour'),
      empty_table_text: 'No games to display. Please try checking/un-checking some of the filters.',
      lobbyHeaderComponent: { heading: 'Poker' },
      filterMenu: {
        ...LOBBY_TXT.filterMenu,
        filterCategory: omitKeys(LOBBY_TXT.filterMenu.filterCategory, 'blinds', 'buyin', 'tables', 'games', 'features'),
      },
      cashPracticeTableList: { ...LOBBY_TXT.cashPracticeTableList, 1: 'NHLE', 17: '5PLO', 20: '6PLO' },
      lobbyPopupText: omitKeys(LOBBY_TXT.lobbyPopupText, 'already_login_session', 'server_error_txt'),
    },
    waitingButton: englishTexts.waitingButton,
    tournamentStatus: englishTexts.tournamentStatus,
    hamburgerMenu: omitKeys(hamburgerMenu, 'avatar', 'changepassword'),
    gameHamburgerMenu: englishTexts.gameHamburgerMenu,
    gameSettingsList: { ...omitKeys(gameSettingsList, 'showbb'), showStack: 'Show stack in BB (cash games)' },
    handHistoryPopupList: englishTexts.handHistoryPopupList,
    tournamentDetailsLobby: omitKeys(tournamentDetailsLobby, 'flightTour', 'flightChild'),
    QUICK_REPLY_LIST: englishTexts.QUICK_REPLY_LIST,
  },
  englishTexts,
) as PokerTextTable

export const PokerTexts = { en: englishTexts, myn: regionalTexts, tn: regionalTexts }
