import { isPage } from './isPage'
import type { Settings } from './Settings'

export const release: Settings = {
  kind: 'release',
  allowPlainAddresses: false,
  desktopLayer: isPage('/desktop'),
  useMockConnection: false,
  isAgent: true,
  launcherApiUrl: '',
  pokerApiUrl: '',
  versionFileUrl: '',
  pushTrackingUrl: '',
  placeLookupUrl: '',
  logToConsole: false,
  configBaseUrls: ['https://config-a.brenvale.example/', 'https://config-b.brenvale.example/'],
  reachabilityUrl: 'https://play.brenvale.example/health',
  avatarBaseUrl: 'https://avatars.brenvale.example',
  webPagesUrl: 'https://play.brenvale.example/pages',
  supportAddress: 'support@brenvale.example',
  gameHostEndings: ['.brenvale.example'],
  gameHost: 'play.brenvale.example',
  gamePort: 443,
}
