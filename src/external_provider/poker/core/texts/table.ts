/** UI texts of a table. The code identifies menu entries and settings by their titles. */
export const tableTexts = {
  popup_header: {
    confirmation: 'Confirmation',
    warning: 'Warning',
  },
  popup_content: {
    are_you_sure: 'Are you sure you want to',
    chat: {
      you: 'You',
      admin: 'Admin',
      subadmin_menu: {
        warn: 'Warn',
        mute: 'Mute',
        delete: 'Delete',
      },
      quick_replies: 'Quick Replies',
    },
    add_cash: 'Okay',
  },
  input_field: {
    placeholder_txt: {
      type_here: 'Type here...',
      mute_txt: "You're muted",
    },
    error_msg: {
      max_char: 'Maximum length of characters exceeded',
      error_txt: 'Emojis and other characters are restricted.',
    },
  },
  LOBBY_TXT: {
    cashPracticeTableList: {
      rit_txt: 'RIT',
    },
  },
  gameHamburgerMenu: {
    backToLobby: 'Back to lobby',
    tableThemes: 'Table Themes',
    Rebuy: 'Rebuy',
    addOn: 'Add-On',
    leaveSeat: 'Leave Seat',
    exitTable: 'Exit table',
    handRankings: 'Hand Rankings',
    sound: 'Sound',
    vibration: 'Vibration',
  },
  gameSettingsList: {
    sitOut: 'Sit out',
    straddle: 'Straddle',
    autoMuck: 'Auto muck',
    showHand: 'Hand Strength',
    showStack: 'Show BB',
    addOn: 'Add-On',
    autoRebuy: 'Auto Rebuy',
    doubleRebuy: 'Double Rebuy',
    showbb: 'Show BB',
  },
  handHistoryPopupList: {
    headerText: 'Hand History',
    handId: 'Hand ID : ',
    communityCards: 'Community Cards',
    emptyHandHistory: 'Hand history will be available after game start',
    totalPot: 'Total Pot',
  },
  NOTE_TXT: {
    cash_note: 'Note : If you are still active in the hand, you will be removed from this seat in next hand',
    tour_note: 'Note : Blinds will be reduced and you are going to be in Sit-out mode.',
  },
  GAME_TEXT: {
    deal_making: 'Deal Making',
    deal_making_check_box_text: 'Agree ICM Chop Deal',
    takeSeatToSendEmoji: 'Take a seat to send emoji',
    still_seated: "We can't confirm yet that you've left. You may still have your seat.",
    open_table: 'Open table',
    look_for_chips: 'The connection was lost. Check your balance in the menu to see if the payment went through.',
  },
  CAREER_STATISTICS_TXT: {
    total_winnings: 'Total Winnings',
    tournaments_won: 'Tournaments Won',
    tournaments_cashed: 'Tournaments Cashed',
    tournaments_played: 'Tournaments Played',
  },
  /** The server's codes for hands. They aren't shown, so don't translate them. */
  HAND_STRENGTH: {
    Royal_Flush: 'ROYAL_FLUSH',
    Straight_flush: 'STRAIGHT_FLUSH',
    Four_of_a_kind: 'FOUR_OF_A_KIND',
    Full_house: 'FULL_HOUSE',
    Flush: 'FLUSH',
    Straight: 'STRAIGHT',
    Three_of_a_kind: 'THREE_OF_A_KIND',
    Two_pair: 'TWO_PAIR',
    One_pair: 'ONE_PAIR',
    High_card: 'HIGH_CARD',
  },
  ALERT: {
    geo_restriction: 'Due to our fair play policy. You are unable to join this table. Please join a new table.',
  },
}
