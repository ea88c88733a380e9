import { isDesktopLayer, settings } from './settings'

/**
 * Where one of the operator's pages is. The token signs the player in there, so the address is never logged and travels
 * encrypted only. Empty when this build has no such place.
 */
export function webPageAddress(base: string, page: string, token: string) {
  const isAllowed = base.startsWith('https://') || (settings.allowPlainAddresses && base.startsWith('http://'))
  if (!isAllowed) return ''
  const device = isDesktopLayer() ? 'desktop&gameType=poker' : 'mobile'
  return `${base}/${encodeURIComponent(page)}?token=${encodeURIComponent(token)}&device=${device}`
}
