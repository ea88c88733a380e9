import { settings } from '#shared/settings'

const REMOTE = settings.allowPlainAddresses ? /^https?:\/\// : /^https:\/\//

/** The address of a picture that has to be fetched; a number, a file name or nothing gives none. */
export function remoteImageAddress(uri: unknown): string | undefined {
  return typeof uri === 'string' && REMOTE.test(uri) ? uri : undefined
}
