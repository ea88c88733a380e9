import './platform/caret'
import './platform/fixedTextSize'
import { registerRootComponent } from 'expo'
import { App } from './App'
import { askForNews } from './launcher/services/startNews'
import { settings } from './shared/settings'

if (settings.isAgent) askForNews()
registerRootComponent(App)
