import { settings } from '#shared/settings'
import { version } from '#shared/version'

const [root_url = '', ...future_root_list] = settings.configBaseUrls

/** What a build of the launcher decides. Nothing writes to it while the app runs. */
export const environment = {
  app: { name: 'main', product: 'com.brenvale.prod' },
  launcherVersion: version,
  /** Closes the "http" of the launcher's own web pages. */
  s: settings.allowPlainAddresses ? '' : 's',
  /** Host of the web cashier; empty where there is none. */
  server: '',
  /** Under each of these the operator's configuration may be found. */
  multiDomainConfig: { root_url, future_root_list },
  agentRootConfigUrl: 'brenvale/prod/client/root_config/root_config.json',
  agentApkDownloadUrl: `${root_url}brenvale/prod/client/mobile/apk/Brenvale.apk`,
}
