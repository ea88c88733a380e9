import { isCurrentPath } from './isCurrentPath'
import type { Settings } from './Settings'

export const test: Settings = {
  kind: 'test',
  allowPlainAddresses: true,
  desktopLayer: isCurrentPath('/desktop'),
  useMockConnection: false,
  isAgent: !isCurrentPath('/platform'),
  launcherApiUrl: 'http://localhost:8080/platform/launcher/',
  pokerApiUrl: 'http://localhost:8080/platform/poker',
  versionFileUrl: 'http://localhost:8080/platform/version.json',
  pushTrackingUrl: 'http://localhost:8080/platform/track',
  placeLookupUrl: 'http://localhost:8080/platform/reverse',
  logToConsole: false,
  configBaseUrls: ['http://localhost:8080/'],
  reachabilityUrl: 'http://localhost:8080/health',
  avatarBaseUrl: 'https://avatars.brenvale.example',
  webPagesUrl: 'http://localhost:8080/pages',
  supportAddress: 'support@brenvale.example',
  gameHostEndings: [],
  gameHost: 'localhost',
  gamePort: 8080,
}
