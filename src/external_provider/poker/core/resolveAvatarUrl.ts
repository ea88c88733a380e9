import { isKnownHost } from '#shared/knownHost'
import { settings } from '#shared/settings'
import { environment } from './environment'

const NO_AVATAR = ['null', 'undefined', 'nil', 'none', 'nan']

const isAvatarPayload = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/** An empty or zero number counts as chosen; only its absence lets the next field speak. */
const pickAvatarValue = (value: unknown) =>
  isAvatarPayload(value) ? (value.avatarNumber ?? value.avatarImage ?? value.avatar) : value

function normalizeAvatarInput(value: unknown): string {
  const text = typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
  return NO_AVATAR.includes(text.toLowerCase()) ? '' : text
}

const getAvatarBaseUrl = () => (environment.avatarBaseUrl ?? '').trim()

/**
 * Everybody at a table asks for the pictures of the others, and tells each host his address: a player's own server must
 * not be among them.
 */
function isForeign(picture: string) {
  const [, scheme, host = ''] = /^(https?):(?:\/\/([a-z0-9.-]+)(?::\d+)?(?=[/?#]|$))?/i.exec(picture) ?? []
  if (!scheme) return false
  return !host || !isKnownHost(host) || (scheme.toLowerCase() === 'http' && !settings.allowPlainAddresses)
}

/** The picture of a player, from whatever the server calls his avatar: a number, an address or a record with either. */
export function resolveAvatarUrl(value: unknown, fallback: string | number | null = '1'): string {
  const named = normalizeAvatarInput(pickAvatarValue(value) ?? fallback) || normalizeAvatarInput(fallback) || '1'
  const chosen = isForeign(named) ? '1' : named
  const base = getAvatarBaseUrl()
  return base && /^[0-9]+$/.test(chosen) ? `${base}/${chosen}.png` : chosen
}
