import { isDesktopLayer, settings } from './settings'

/**
 * Returns the URL of one of the operator's pages, or an empty string if this build has none. The URL contains a token
 * that signs the player in, so it must never be logged, and has to use https outside of development.
 */
export function getWebPageUrl(base: string, page: string, token: string) {
  const isAllowed = base.startsWith('https://') || (settings.allowPlainAddresses && base.startsWith('http://'))
  if (!isAllowed) return ''
  const device = isDesktopLayer() ? 'desktop&gameType=poker' : 'mobile'
  return `${base}/${encodeURIComponent(page)}?token=${encodeURIComponent(token)}&device=${device}`
}
