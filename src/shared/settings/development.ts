import { isCurrentPath } from './isCurrentPath'
import type { Settings } from './Settings'

/** The server that the development bundler sets, otherwise the one from which the page was loaded. */
const server = process.env.EXPO_PUBLIC_SERVER_URL || globalThis.location?.origin || 'http://localhost:8080'
const { hostname, port } = new URL(server)

export const development: Settings = {
  kind: 'development',
  allowPlainAddresses: true,
  desktopLayer: isCurrentPath('/desktop'),
  useMockConnection: false,
  isAgent: !isCurrentPath('/platform'),
  launcherApiUrl: `${server}/platform/launcher/`,
  pokerApiUrl: `${server}/platform/poker`,
  versionFileUrl: `${server}/platform/version.json`,
  pushTrackingUrl: `${server}/platform/track`,
  placeLookupUrl: `${server}/platform/reverse`,
  logToConsole: true,
  configBaseUrls: [`${server}/`],
  reachabilityUrl: `${server}/health`,
  avatarBaseUrl: `${server}/avatars`,
  webPagesUrl: `${server}/pages`,
  supportAddress: 'support@brenvale.example',
  gameHostEndings: [],
  gameHost: hostname,
  gamePort: Number(port) || 80,
}
