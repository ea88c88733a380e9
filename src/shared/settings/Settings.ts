/** What one kind of build decides. No token, password or key ever stands here. */
export type Settings = {
  kind: 'development' | 'test' | 'release'
  /** http and ws addresses are accepted beside https and wss. */
  allowPlainAddresses: boolean
  /** Every table has a window of its own, and the screens are drawn for a desk. */
  desktopLayer: boolean
  useMockConnection: boolean
  /** The players belong to agents of the operator; otherwise to his own platform, at the five addresses below. */
  isAgent: boolean
  /** The name of each action follows it directly. */
  launcherApiUrl: string
  /** "/v1/" and the name of each action follow it. */
  pokerApiUrl: string
  /** Names the newest version of the app and its package. */
  versionFileUrl: string
  pushTrackingUrl: string
  /** Tells the country and the state of a position. A browser knows neither: without it nobody gets in there. */
  placeLookupUrl: string
  logToConsole: boolean
  /** Start addresses of the operator's configuration, tried in this order. */
  configBaseUrls: string[]
  /** Whatever this answers, the network is up; one of our own hosts, and no address that leads on to another one. */
  reachabilityUrl: string
  avatarBaseUrl: string
  /** The operator's pages inside the app are below it; empty when there are none. */
  webPagesUrl: string
  supportAddress: string
  /** Endings of the hosts that may receive a session id; empty allows every host that the server names. */
  gameHostEndings: string[]
  /** Game server that is used when the hand-over names none. */
  gameHost: string
  gamePort: number
}
