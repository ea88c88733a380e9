/** UI texts of tournaments. The code identifies the tournament page's overlays by their titles. */
export const tournamentTexts = {
  prod_text: {
    details_title_text: 'Brenvale :',
  },
  LOBBY_TXT: {
    DesktopLobbyTexts: {
      tourneystarts: 'Tournament starts when all the players join!',
      days: 'Days',
      hours: 'Hours',
      minutes: 'Minutes',
      startingin: 'Starting In',
      runningsince: 'Running Since',
      finishedsince: 'Completed Since',
      resumesin: 'Resumes in',
      dealmaking: 'Deal Making Applicable',
      tbd: 'TBD',
    },
    timerTour: {
      Tour_End_Level: 'Tournament will end at Level',
      Mins: 'Mins',
    },
  },
  tournamentDetailsLobby: {
    satellite: 'Satellite',
    joinNow: 'Join Now',
    flightTour: 'Flight Tour',
    flightChild: 'Flight Child',
    blindStructure: 'Blind Structure',
    maxTableReachedMsg: 'Maximum Tables Reached',
    Register: 'Register',
    Unregister: 'Unregister',
    initTheGame: 'Initiating the game...',
    buyIn: 'Buy in',
    Prize: 'Prize',
    Entries: 'Entries',
  },
}
