import { settings } from '#shared/settings'

const REMOTE_URL_PATTERN = settings.allowPlainAddresses ? /^https?:\/\// : /^https:\/\//

/** Returns `uri` if it is a remote URL, otherwise `undefined`, for example for a number or a file name. */
export function toRemoteImageUrl(uri: unknown): string | undefined {
  return typeof uri === 'string' && REMOTE_URL_PATTERN.test(uri) ? uri : undefined
}
