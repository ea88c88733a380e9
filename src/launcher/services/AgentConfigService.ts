import { isAllowedAddress } from '#shared/isAllowedAddress'
import { log } from '#shared/log'
import { isSet } from '#shared/text'
import type { ClientConfig } from '../core/ClientConfig'
import { DataStorage } from '../core/DataStorage'
import { environment } from '../core/environment'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { StaticKey } from '../core/StaticKey'
import { getWithUrl } from './agentApi'
import { firstAnswer } from './firstAnswer'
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
const fetchData = async (url: string) => (await getWithUrl(url)).data
const say = (...parts: unknown[]) => log('MultiDomain', ...parts)

const parsed = (body: unknown): unknown => (typeof body === 'string' ? JSON.parse(body) : body)

const isClientConfig = (value: unknown): value is ClientConfig =>
  isAllowedAddress((value as Partial<ClientConfig> | null)?.services?.clientBaseUrl)

/** On a slow line everything comes late: what this start has no time for counts for the next one. */
let lateConfig: { url: string; data: unknown } | undefined

async function fetchInTime(url: string) {
  const known = lateConfig
  lateConfig = undefined
  if (known?.url === url) return known.data
  const data = fetchData(url).then(parsed)
  try {
    return await withTimeLimit(data, WAIT)
  } catch (error) {
    data.then(
      (late) => isClientConfig(late) && (lateConfig = { url, data: late }),
      () => {}, // it has failed, as was said
    )
    throw error
  }
}

/** Three for each domain, with a pause between them. */
const attemptsAt = (place: number, cdnBaseUrl: string, path: string) =>
  Array.from({ length: ATTEMPTS }, (_, before) => {
    const name = `CDN ${place} attempt ${before + 1}`
    const isLast = before + 1 === ATTEMPTS
    const ask = async () => {
      say(`${name}/${ATTEMPTS}:`, cdnBaseUrl + path)
      try {
        const rootConfig = (await fetchData(cdnBaseUrl + path)) as RootConfig | undefined
        if (rootConfig) return { cdnBaseUrl, rootConfig }
        say(`${name} returned no data`)
      } catch (error) {
        say(`${name} failed:`, error)
      }
      return undefined
    }
    return { ask, pause: isLast ? 0 : WAIT }
  })

/** Learns where the operator's server is: a small file on one of several domains names a second one that tells. */
export class AgentConfigService {
  async load(path = environment.agentRootConfigUrl): Promise<AgentConfigResult> {
    const { root_url, future_root_list } = environment.multiDomainConfig
    const domains = [root_url, ...future_root_list]
    const found = await firstAnswer(
      domains.flatMap((cdnBaseUrl, place) => attemptsAt(place, cdnBaseUrl, path)),
      WAIT,
    )
    if (!found) {
      say('All CDNs failed')
      return { isUnderMaintenance: false, allDomainsFailed: true }
    }
    const { cdnBaseUrl, rootConfig } = found
    say(`CDN ${domains.indexOf(cdnBaseUrl)} success, root_url:`, rootConfig.root_url)
    await DataStorage.getInstance().setData(LauncherStorageKeys.ROOT_CONFIG_KEY, rootConfig)
    // A domain that answers is taken at its word: its client configuration counts, whatever it says.
    return { ...(await this.fetchClientConfig(rootConfig)), cdnBaseUrl }
  }

  private async fetchClientConfig(rootConfig: RootConfig): Promise<AgentConfigResult> {
    const failed = { isUnderMaintenance: false, clientConfigFailed: true } as const
    try {
      const { root_url, client_config_path } = parsed(rootConfig) as RootConfig
      if (!isAllowedAddress(root_url) || typeof client_config_path !== 'string') throw new Error('no usable address')
      const url = root_url + client_config_path
      say('fetching client_config:', url)
      const clientConfig = await fetchInTime(url)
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
