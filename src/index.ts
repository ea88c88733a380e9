import './fonts'
import './platform/caret'
import './platform/fixedTextSize'
import './platform/staleClickGuard'
import './platform/keyboardActivation'
import './platform/partDownloads'
import { registerRootComponent } from 'expo'
import { App } from './App'
import { prefetchStartupStatus } from './launcher/services/startupStatus'
import { logUncaughtErrors } from './platform/uncaughtErrors'
import { isChildWindow } from './shared/isChildWindow'
import { settings } from './shared/settings'

if (settings.isAgent && !isChildWindow()) prefetchStartupStatus()
registerRootComponent(App)
logUncaughtErrors()
