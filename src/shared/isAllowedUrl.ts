import { settings } from './settings'

/**
 * Returns whether the app may use a URL from a downloaded file. A release accepts only https, because passwords and app
 * packages are sent over these URLs.
 */
export const isAllowedUrl = (url: unknown): url is string =>
  typeof url === 'string' && (settings.allowPlainAddresses ? /^https?:\/\//i : /^https:\/\//i).test(url)
