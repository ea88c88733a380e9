import type { GameId } from '../pokerVariants'

/** UI texts of the lobby, and the labels of popup buttons on all screens. */
export const lobbyTexts = {
  button_Text: {
    ok: 'Okay',
    yes: 'Yes',
    send: 'Send',
    cancel: 'Cancel',
  },
  LOBBY_TXT: {
    addCash: 'Deposit',
    empty_table_text: 'No tables are currently active. Please change the filter and try again.',
    filterMenu: {
      filterCategory: {
        players: 'Players',
        blinds: 'Blinds',
        buyin: 'Buy-In',
        tables: 'Tables',
        status: 'Status',
        games: 'Games',
        features: 'Features',
      },
      filterSelect: {
        reset: 'Reset',
        apply: 'Apply',
      },
    },
    cashPracticeTableList: {
      blind_text: 'Blind',
      players_text: 'Players',
      buyin_txt: 'Buy in',
      join_txt: 'Join',
    },
    DesktopLobbyTexts: {
      play: 'Play',
      playing: 'Playing',
    },
    gameNameList: {
      '1': 'HOLD’EM',
      '2': 'PLO',
      '17': 'PLO 5',
      '20': 'PLO 6',
    } satisfies Record<GameId, string>,
    tournamentTableList: {
      buyin_txt: 'Buy in',
      winners_text: 'Winner(s)',
      prize_txt: 'Prize',
    },
    lobbyPopupText: {
      Invalid_Session: 'Your session has been expired.\n Please login again!',
      already_login_session: 'This connection is closed as we have observed a new system log in.',
      server_error_txt: 'Communication problem with server.Please try again',
    },
  },
  hamburgerMenu: {
    changepassword: 'Change Password',
    logout: 'Logout',
    darkTheme: 'Dark Theme',
    buildVersion: 'Build Version :',
  },
}
