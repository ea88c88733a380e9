import { isDesktopLayer, settings } from './settings'

/**
 * Returns the URL of one of the operator's pages. The URL contains a token that signs the player in, so it must never be
 * logged. Returns an empty string if `base` is empty, or if it doesn't use https in a release.
 */
export function getWebPageUrl(base: string, page: string, token: string) {
  const isAllowed = base.startsWith('https://') || (settings.allowPlainAddresses && base.startsWith('http://'))
  if (!isAllowed) return ''
  const device = isDesktopLayer() ? 'desktop&gameType=poker' : 'mobile'
  return `${base}/${encodeURIComponent(page)}?token=${encodeURIComponent(token)}&device=${device}`
}
