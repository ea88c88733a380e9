import { settings } from '#shared/settings'
import { StaticKey } from './StaticKey'

/** Where the launcher's requests go. An agent's address is known once his configuration has come. */
export const getClientBaseUrl = () =>
  settings.isAgent ? StaticKey.CLIENT_CONFIG_MODEL?.services.clientBaseUrl : settings.launcherApiUrl
