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

/** The picture of a player, from whatever the server calls his avatar: a number, an address or a record with either. */
export function resolveAvatarUrl(value: unknown, fallback: string | number | null = '1'): string {
  const chosen = normalizeAvatarInput(pickAvatarValue(value) ?? fallback) || normalizeAvatarInput(fallback) || '1'
  const base = getAvatarBaseUrl()
  return base && /^[0-9]+$/.test(chosen) ? `${base}/${chosen}.png` : chosen
}
