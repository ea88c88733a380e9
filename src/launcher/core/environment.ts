import { settings } from '#shared/settings'
import { version } from '#shared/version'

const [root_url = '', ...future_root_list] = settings.configBaseUrls

/** Build settings of the launcher, constant while the app runs. */
export const environment = {
  app: { name: 'main', product: 'com.brenvale.prod' },
  launcherVersion: version,
  /** Appended to "http" in the URLs of the operator's web pages. */
  s: settings.allowPlainAddresses ? '' : 's',
  /** Host of the web cashier; empty if there is none. */
  server: '',
  /** Domains that host the operator's configuration, tried in this order. */
  multiDomainConfig: { root_url, future_root_list },
  agentRootConfigUrl: 'brenvale/prod/client/root_config/root_config.json',
  agentApkDownloadUrl: `${root_url}brenvale/prod/client/mobile/apk/Brenvale.apk`,
}
