import { isAllowedAddress } from '#shared/isAllowedAddress'
import { log } from '#shared/log'
import { isSet } from '#shared/text'
import type { ClientConfig } from '../core/ClientConfig'
import { DataStorage } from '../core/DataStorage'
import { environment } from '../core/environment'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { StaticKey } from '../core/StaticKey'
import { getWithUrl } from './agentApi'
import { withTimeLimit } from '#shared/withTimeLimit'

export type AgentConfigResult = {
  clientConfig?: ClientConfig
  isUnderMaintenance: boolean
  /** No domain has given the root configuration. */
  allDomainsFailed?: true
  /** The root configuration names no usable client configuration. */
  clientConfigFailed?: true
  /** The domain that has answered. */
  cdnBaseUrl?: string
}

type RootConfig = { root_url?: unknown; client_config_path?: unknown }

const ATTEMPTS = 3
const WAIT = 3000
const pause = () => new Promise((resolve) => setTimeout(resolve, WAIT))
const fetchWithTimeout = async (url: string) => (await withTimeLimit(getWithUrl(url), WAIT)).data
const say = (...parts: unknown[]) => log('MultiDomain', ...parts)

const parsed = (body: unknown): unknown => (typeof body === 'string' ? JSON.parse(body) : body)

const isClientConfig = (value: unknown): value is ClientConfig =>
  isAllowedAddress((value as Partial<ClientConfig> | null)?.services?.clientBaseUrl)

/** Learns where the operator's server is: a small file on one of several domains names a second one that tells. */
export class AgentConfigService {
  async load(path = environment.agentRootConfigUrl): Promise<AgentConfigResult> {
    const { root_url, future_root_list } = environment.multiDomainConfig
    for (const [place, cdnBaseUrl] of [root_url, ...future_root_list].entries()) {
      const rootConfig = await this.fetchWithRetry(place, cdnBaseUrl + path)
      if (!rootConfig) {
        say(`CDN ${place} all ${ATTEMPTS} attempts failed, trying next`)
        continue
      }
      say(`CDN ${place} success, root_url:`, rootConfig.root_url)
      await DataStorage.getInstance().setData(LauncherStorageKeys.ROOT_CONFIG_KEY, rootConfig)
      // A domain that answers is taken at its word: its client configuration counts, whatever it says.
      return { ...(await this.fetchClientConfig(rootConfig)), cdnBaseUrl }
    }
    say('All CDNs failed')
    return { isUnderMaintenance: false, allDomainsFailed: true }
  }

  private async fetchWithRetry(place: number, url: string): Promise<RootConfig | undefined> {
    for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
      say(`CDN ${place} attempt ${attempt}/${ATTEMPTS}:`, url)
      try {
        const body = await fetchWithTimeout(url)
        if (body) return body
        say(`CDN ${place} attempt ${attempt} returned no data`)
      } catch (error) {
        say(`CDN ${place} attempt ${attempt} failed:`, error)
      }
      if (attempt < ATTEMPTS) await pause()
    }
    return undefined
  }

  private async fetchClientConfig(rootConfig: RootConfig): Promise<AgentConfigResult> {
    const failed = { isUnderMaintenance: false, clientConfigFailed: true } as const
    try {
      const { root_url, client_config_path } = parsed(rootConfig) as RootConfig
      if (!isAllowedAddress(root_url) || typeof client_config_path !== 'string') throw new Error('no usable address')
      const url = root_url + client_config_path
      say('fetching client_config:', url)
      const clientConfig = parsed(await fetchWithTimeout(url))
      if (!isClientConfig(clientConfig)) {
        say('client_config missing clientBaseUrl, showing error')
        return failed
      }
      StaticKey.CLIENT_CONFIG_MODEL = clientConfig
      say('client_config loaded, clientBaseUrl:', clientConfig.services.clientBaseUrl)
      return { clientConfig, isUnderMaintenance: isSet(clientConfig.maintenanceDetails?.isUnderMaintenance) }
    } catch (error) {
      say('client_config fetch failed:', error)
      return failed
    }
  }
}
