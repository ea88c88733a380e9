import { isDesktopLayer } from '#shared/settings'
import { ConfigTypes } from './environment'

/** False only in the desktop version. The phone version counts as a native app even in a browser. */
export const IS_NATIVE_APP = !isDesktopLayer()

/** Hides the "Leaderboard" button of cash tables. Tournament tables have "Tournament details" in its place. */
export const IS_LEADERBOARD_DISABLED = true

/** Configures what the lobby's menu button does. */
export const ConfigModel: { configModelType: keyof typeof ConfigTypes } = {
  configModelType: ConfigTypes.providerToMenu,
}

/** Types and targets of the requests that the poker layer sends to the launcher. */
export const IN_APP_SCREEN_EVENT_NAMES = {
  exit: 'CLICKED_BACK_BUTTON',
  logout: 'logout',
  navigateType: { open: 'openWindowLink', close: 'closeWindowLink' },
  navigateLink: {
    addCash: 'buychips',
    cashier: 'Cashier',
    leaderBoard: 'Leaderboard',
    inAppScreen: 'inAppScreen',
    logout: 'logout',
    avatar: 'AvatarPage',
    changepassword: 'changepasswordScreen',
  },
} as const

export const tournamentMainInfoTitles = {
  Type: 'Type',
  Limit: 'Limit',
  TurnTime: 'Turn Time',
  TimeBank: 'Time Bank',
  MyPosition: 'My Position',
  CurrentLevel: 'Current Level',
  NextLevel: 'Next Level',
  CurrentBlind: 'Current Blind',
  NextBlind: 'Next Blind',
  PlacesPaid: 'Places Paid',
  PrizePool: 'Prize Pool',
  HighestStack: 'Highest Stack',
  AverageStack: 'Average Stack',
  LowestStack: 'Lowest Stack',
  LateRegistration: 'Late Registration',
  TournamentEndsIn: 'Tournament Ends In',
} as const

export const GET_DEAL_MAKING_TITLES = () => ['Rank', 'Player', 'Stack', 'Payout', 'ICM', 'Deal']
