import { isPage } from './isPage'
import type { Settings } from './Settings'

export const test: Settings = {
  kind: 'test',
  allowPlainAddresses: true,
  desktopLayer: isPage('/desktop'),
  useMockConnection: false,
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
