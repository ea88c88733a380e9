/** The settings of one kind of build. Never contains a token, password or key. */
export type Settings = {
  kind: 'development' | 'test' | 'release'
  /** Whether unencrypted connections (http and ws) are allowed. */
  allowPlainAddresses: boolean
  /** Whether every table has its own window and the screens use the desktop layout. */
  desktopLayer: boolean
  useMockConnection: boolean
  /**
   * True if the operator's agents manage the players' accounts. False if the operator's own platform does, which uses
   * the five URLs below.
   */
  isAgent: boolean
  /** Base URL of the launcher's requests. The name of the action is appended directly. */
  launcherApiUrl: string
  /** Base URL of the poker requests. "/v1/" and the name of the action are appended. */
  pokerApiUrl: string
  /** URL of the version file, which contains the app's newest version number and the download URL of its package. */
  versionFileUrl: string
  pushTrackingUrl: string
  /**
   * URL of a service that returns the country and state of a position. Browsers can't look them up themselves, so the
   * sign-in in a browser needs this service.
   */
  placeLookupUrl: string
  logToConsole: boolean
  /** Base URLs of the operator's configuration, tried in this order. */
  configBaseUrls: string[]
  /** Any response from this URL means that the network is up. It must belong to the operator and not redirect. */
  reachabilityUrl: string
  avatarBaseUrl: string
  /** Base URL of the operator's pages inside the app; empty if there are none. */
  webPagesUrl: string
  supportAddress: string
  /** Endings of the host names to which the app may send a session id. An empty list allows all hosts. */
  gameHostEndings: string[]
  /** Game server to use if the game URL contains none. */
  gameHost: string
  gamePort: number
}
