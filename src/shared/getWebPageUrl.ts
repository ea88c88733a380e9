import { isDesktopLayer, settings } from './settings'

/**
 * Returns the URL of one of the operator's pages. The URL contains a token that signs the player in, so it must never be
 * logged. Returns an empty string if `baseUrl` is empty, or if it doesn't use https in a release.
 */
export function getWebPageUrl(baseUrl: string, pageName: string, token: string) {
  const isAllowed = baseUrl.startsWith('https://') || (settings.allowPlainAddresses && baseUrl.startsWith('http://'))
  if (!isAllowed) return ''
  const device = isDesktopLayer() ? 'desktop&gameType=poker' : 'mobile'
  return `${baseUrl}/${encodeURIComponent(pageName)}?token=${encodeURIComponent(token)}&device=${device}`
}
