import { settings } from '#shared/settings'
import { StaticKey } from './StaticKey'

/**
 * Returns the base URL of the launcher's requests. If the players belong to agents, the operator's configuration
 * contains the URL, so it is undefined until the configuration has loaded.
 */
export const getClientBaseUrl = () =>
  settings.isAgent ? StaticKey.CLIENT_CONFIG_MODEL?.services.clientBaseUrl : settings.launcherApiUrl
