import { isDesktopLayer } from '#shared/settings'
import { ConfigTypes } from './environment'

/** Only desktop builds are no app; the phone app in a browser is one. */
export const IS_NATIVE_APP = !isDesktopLayer()

/** The second button of the statistics strip, on every table that is no tournament. */
export const IS_LEADERBOARD_DISABLED = true

/** What the back buttons of the lobby and the table do. */
export const ConfigModel: { configModelType: keyof typeof ConfigTypes } = {
  configModelType: ConfigTypes.providerToMenu,
}

/** What the poker layer asks of the launcher, as kind and target of a request. */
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
