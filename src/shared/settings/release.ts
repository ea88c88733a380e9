import { isCurrentPath } from './isCurrentPath'
import type { Settings } from './Settings'

export const release: Settings = {
  kind: 'release',
  allowPlainAddresses: false,
  desktopLayer: isCurrentPath('/desktop'),
  useMockConnection: false,
  isAgent: true,
  launcherApiUrl: '',
  pokerApiUrl: '',
  versionFileUrl: '',
  pushTrackingUrl: '',
  placeLookupUrl: '',
  logToConsole: false,
  configBaseUrls: ['https://config-a.brenvale.example/poker/', 'https://config-b.brenvale.example/poker/'],
  // Use the page's own host, because requests to other hosts would need CORS headers.
  reachabilityUrl: globalThis.location?.origin ?? 'https://play.brenvale.example',
  avatarBaseUrl: 'https://avatars.brenvale.example/poker/brenvale/avatar',
  webPagesUrl: 'https://play.brenvale.example/pages',
  supportAddress: 'support@brenvale.example',
  gameHostEndings: ['.brenvale.example'],
  gameHost: 'play.brenvale.example',
  gamePort: 443,
}
