import { environment } from './launcher/core/environment'
import { prefetchConfigFile } from './launcher/services/fetchConfigFile'
import { isChildWindow } from './shared/isChildWindow'
import { settings } from './shared/settings'

// The browser build makes a separate script from this file. It runs while the app is still downloading.
if (settings.isAgent && !isChildWindow())
  prefetchConfigFile(environment.multiDomainConfig.root_url + environment.agentRootConfigUrl)
