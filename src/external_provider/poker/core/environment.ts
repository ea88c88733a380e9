import { settings } from '#shared/settings'
import { version } from '#shared/version'

/** Address and connection options of a game server. */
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

/** Build settings of the poker layer. They don't change while the app is running. */
export const environment = {
  packVersion: version,
  socketConfig,
  useMockConnection: settings.useMockConnection,
  /** Whether updates come from an app store and not from the operator. */
  isPlayStoreUpdate: false,
  /** Whether the poker layer runs without the launcher. */
  isProvider: false,
  showInitialLoader: false,
  singleTableDevDebugger: false,
  multiTableSwipeDebugger: false,
  /** Whether players can switch stacks and bets to big blinds. */
  isShowBB: false,
  avatarBaseUrl: settings.avatarBaseUrl,
  externalLinks: { baseWebViewUrl: settings.webPagesUrl },
}

export const EnvironmentInfo = { os: { android: 'android', ios: 'ios', web: 'web' } } as const

/** The platform of this bundle. `undefined` in plain Node. */
export const platformName = process.env.EXPO_OS

/**
 * What the lobby's menu button does: leave poker (`providerToOperator`, for operators whose own app has the menu), or
 * open the lobby's side menu.
 */
export const ConfigTypes = { providerToOperator: 'providerToOperator', providerToMenu: 'providerToMenu' } as const
