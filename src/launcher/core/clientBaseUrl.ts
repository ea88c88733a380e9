import { settings } from '#shared/settings'
import { StaticKey } from './StaticKey'

/**
 * Returns the base URL of the launcher's requests. If players belong to agents, it is undefined until the operator's
 * configuration has loaded.
 */
export const getClientBaseUrl = () =>
  settings.isAgent ? StaticKey.CLIENT_CONFIG_MODEL?.services.clientBaseUrl : settings.launcherApiUrl
