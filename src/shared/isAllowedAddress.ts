import { settings } from './settings'

/** Addresses from a downloaded file carry passwords and packages: only encrypted ones, outside development. */
export const isAllowedAddress = (address: unknown): address is string =>
  typeof address === 'string' && (settings.allowPlainAddresses ? /^https?:\/\//i : /^https:\/\//i).test(address)
