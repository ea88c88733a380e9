import { settings } from '#shared/settings'
import { version } from '#shared/version'

/** Where a game server is reached and how its connection behaves. */
export type SocketConfig = {
  nameSpaceMainLobby: string
  ws: string
  port: number
  mainLobbyServer: string
  params: Record<string, unknown>
}

const socketConfig: SocketConfig = {
  nameSpaceMainLobby: '/ws/mainLobby',
  ws: settings.allowPlainAddresses ? 'ws' : 'wss',
  port: settings.gamePort,
  mainLobbyServer: settings.gameHost,
  params: {
    transports: ['websocket'],
    multiplex: false,
    reconnection: true,
    reconnectionDelay: 1000,
    reconnectionDelayMax: 5000,
    reconnectionAttempts: 18,
  },
}

/** What a build of the poker layer decides. Nothing writes to it while the app runs. */
export const environment = {
  packVersion: version,
  socketConfig,
  useMockConnection: settings.useMockConnection,
  /** New versions come through the store that the app came from, not as a package of the operator's. */
  isPlayStoreUpdate: false,
  /** The poker layer runs without a launcher around it. */
  isProvider: false,
  showInitialLoader: false,
  singleTableDevDebugger: false,
  multiTableSwipeDebugger: false,
  /** Stacks and bets may be shown in big blinds. */
  isShowBB: false,
  avatarBaseUrl: settings.avatarBaseUrl,
  externalLinks: { baseWebViewUrl: settings.webPagesUrl },
}

export const EnvironmentInfo = { os: { android: 'android', ios: 'ios', web: 'web' } } as const

/** The platform that this bundle was made for; nothing in plain Node. */
export const platformName = process.env.EXPO_OS

/** Who owns the back button: the operator around the app, or our own menu. */
export const ConfigTypes = { providerToOperator: 'providerToOperator', providerToMenu: 'providerToMenu' } as const
