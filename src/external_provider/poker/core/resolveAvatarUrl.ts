import { isKnownHost } from '#shared/isKnownHost'
import { settings } from '#shared/settings'
import { environment } from './environment'

const MISSING_AVATAR_VALUES = ['null', 'undefined', 'nil', 'none', 'nan']

const isAvatarPayload = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/** Returns the first avatar field that isn't null or missing, even if it is 0 or an empty string. */
const pickAvatarValue = (value: unknown) =>
  isAvatarPayload(value) ? (value.avatarNumber ?? value.avatarImage ?? value.avatar) : value

function normalizeAvatarInput(value: unknown): string {
  const text = typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
  return MISSING_AVATAR_VALUES.includes(text.toLowerCase()) ? '' : text
}

const getAvatarBaseUrl = () => (environment.avatarBaseUrl ?? '').trim()

/**
 * Returns whether an image must not be loaded, because its host is unknown or, in a release, its URL isn't encrypted.
 * All players at a table load each other's avatars and reveal their IP address to the host, so avatars from a player's
 * own server must not be loaded.
 */
function isUntrustedImageUrl(url: string) {
  const [, scheme, host = ''] = /^(https?):(?:\/\/([a-z0-9.-]+)(?::\d+)?(?=[/?#]|$))?/i.exec(url) ?? []
  if (!scheme) return false
  return !host || !isKnownHost(host) || (scheme.toLowerCase() === 'http' && !settings.allowPlainAddresses)
}

/** Returns the URL of a player's avatar. The server sends a number, a URL or an object that contains either. */
export function resolveAvatarUrl(value: unknown, fallback: string | number | null = '1'): string {
  const requestedAvatar =
    normalizeAvatarInput(pickAvatarValue(value) ?? fallback) || normalizeAvatarInput(fallback) || '1'
  const permittedAvatar = isUntrustedImageUrl(requestedAvatar) ? '1' : requestedAvatar
  const base = getAvatarBaseUrl()
  return base && /^[0-9]+$/.test(permittedAvatar) ? `${base}/${permittedAvatar}.png` : permittedAvatar
}
