import { isAllowedUrl } from '#shared/isAllowedUrl'
import { log, logWarning } from '#shared/log'
import { parseFlag } from '#shared/text'
import type { ClientConfig } from '../core/ClientConfig'
import { DataStorage } from '../core/DataStorage'
import { environment } from '../core/environment'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { StaticKey } from '../core/StaticKey'
import { fetchConfigFile, retryIfSlow } from './fetchConfigFile'
import { getFirstResponse } from './getFirstResponse'
import { withTimeout } from '#shared/withTimeout'

export type AgentConfigResult = {
  clientConfig?: ClientConfig
  isUnderMaintenance: boolean
  /** True if no domain has returned the root configuration. */
  allDomainsFailed?: true
  /** True if the client configuration is missing or unusable. */
  clientConfigFailed?: true
  /** Domain that has returned the root configuration. */
  cdnBaseUrl?: string
}

type RootConfig = { root_url: string; client_config_path: string }

const ATTEMPTS_PER_DOMAIN = 3
const WAIT_MS = 3000
const logConfig = (...parts: unknown[]) => log('MultiDomain', ...parts)
const logConfigFailure = (...parts: unknown[]) => logWarning('MultiDomain', ...parts)

const isRootConfig = (value: unknown): value is RootConfig => {
  const { root_url, client_config_path } = (value ?? {}) as Partial<RootConfig>
  return typeof root_url === 'string' && typeof client_config_path === 'string'
}

/** Returns undefined if the root configuration contains no URL that the app may use. */
const getClientConfigUrl = (rootConfig: unknown) =>
  isRootConfig(rootConfig) && isAllowedUrl(rootConfig.root_url)
    ? rootConfig.root_url + rootConfig.client_config_path
    : undefined

const isClientConfig = (value: unknown): value is ClientConfig =>
  isAllowedUrl((value as Partial<ClientConfig> | null)?.services?.clientBaseUrl)

/** A request for the client configuration. `clientConfig` is undefined if the request fails. */
type EarlyRequest = { url: string; clientConfig: Promise<ClientConfig | undefined> }

/**
 * Requests the client configuration while the root configuration is still loading. Uses the URL of the last start,
 * because it rarely changes. Returns undefined if no URL is stored.
 */
async function sendEarlyRequest(): Promise<EarlyRequest | undefined> {
  const url = getClientConfigUrl(await DataStorage.getInstance().getData(LauncherStorageKeys.ROOT_CONFIG_KEY))
  const keepIfValid = (data: unknown) => (isClientConfig(data) ? data : undefined)
  return url ? { url, clientConfig: fetchConfigFile(url).then(keepIfValid, () => undefined) } : undefined
}

/** Client configuration that arrived after the timeout. The next load uses it, which helps on slow connections. */
let lateConfig: { url: string; data: unknown; receivedAt: number } | undefined
/** Maximum age of `lateConfig`. After that, the operator may have closed for maintenance or released a new version. */
const LATE_CONFIG_MAX_AGE_MS = 60_000

async function fetchClientConfigWithTimeout(url: string, early: EarlyRequest | undefined) {
  const previousLateConfig = lateConfig
  lateConfig = undefined
  if (previousLateConfig?.url === url && Date.now() - previousLateConfig.receivedAt < LATE_CONFIG_MAX_AGE_MS)
    return previousLateConfig.data
  const send = () => fetchConfigFile(url)
  const data = early?.url === url ? retryIfSlow<unknown>(early.clientConfig, send) : send()
  try {
    return await withTimeout(data, WAIT_MS)
  } catch (error) {
    data.then(
      (lateData) => isClientConfig(lateData) && (lateConfig = { url, data: lateData, receivedAt: Date.now() }),
      () => {}, // ignore this error, because the first one is thrown below
    )
    throw error
  }
}

/** Returns the requests to send to one domain, with the pauses between them. */
const createDomainAttempts = (domainIndex: number, cdnBaseUrl: string, rootConfigPath: string) =>
  Array.from({ length: ATTEMPTS_PER_DOMAIN }, (_, index) => {
    const name = `CDN ${domainIndex} attempt ${index + 1}`
    const isLast = index + 1 === ATTEMPTS_PER_DOMAIN
    const send = async () => {
      logConfig(`${name}/${ATTEMPTS_PER_DOMAIN}:`, cdnBaseUrl + rootConfigPath)
      try {
        const rootConfig = await fetchConfigFile(cdnBaseUrl + rootConfigPath)
        if (isRootConfig(rootConfig)) return { cdnBaseUrl, rootConfig }
        logConfigFailure(`${name} returned no usable data`)
      } catch (error) {
        logConfigFailure(`${name} failed:`, error)
      }
      return undefined
    }
    return { send, pauseMs: isLast ? 0 : WAIT_MS }
  })

/**
 * Finds the operator's server. A root file, which is on several domains, contains the URL of the client configuration.
 * The client configuration contains the URL of the server, and is stored in `StaticKey`.
 */
export class AgentConfigService {
  async load(rootConfigPath = environment.agentRootConfigUrl): Promise<AgentConfigResult> {
    const { root_url, future_root_list } = environment.multiDomainConfig
    const domains = [root_url, ...future_root_list]
    const earlyRequest = sendEarlyRequest()
    const response = await getFirstResponse(
      domains.flatMap((cdnBaseUrl, domainIndex) => createDomainAttempts(domainIndex, cdnBaseUrl, rootConfigPath)),
      WAIT_MS,
    )
    if (!response) {
      logConfigFailure('All CDNs failed')
      return { isUnderMaintenance: false, allDomainsFailed: true }
    }
    const { cdnBaseUrl, rootConfig } = response
    logConfig(`CDN ${domains.indexOf(cdnBaseUrl)} success, root_url:`, rootConfig.root_url)
    await DataStorage.getInstance().setData(LauncherStorageKeys.ROOT_CONFIG_KEY, rootConfig)
    // The first root configuration is final: if its client configuration is unusable, no other domain is tried.
    return { ...(await this.fetchClientConfig(rootConfig, await earlyRequest)), cdnBaseUrl }
  }

  private async fetchClientConfig(rootConfig: RootConfig, early: EarlyRequest | undefined): Promise<AgentConfigResult> {
    const failed = { isUnderMaintenance: false, clientConfigFailed: true } as const
    try {
      const url = getClientConfigUrl(rootConfig)
      if (!url) throw new Error('no usable address')
      logConfig('fetching client_config:', url)
      const clientConfig = await fetchClientConfigWithTimeout(url, early)
      if (!isClientConfig(clientConfig)) {
        logConfigFailure('client_config missing clientBaseUrl, showing error')
        return failed
      }
      StaticKey.CLIENT_CONFIG_MODEL = clientConfig
      logConfig('client_config loaded, clientBaseUrl:', clientConfig.services.clientBaseUrl)
      return { clientConfig, isUnderMaintenance: parseFlag(clientConfig.maintenanceDetails?.isUnderMaintenance) }
    } catch (error) {
      logConfigFailure('client_config fetch failed:', error)
      return failed
    }
  }
}
