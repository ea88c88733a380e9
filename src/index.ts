import './fonts'
import './platform/caret'
import './platform/fixedTextSize'
import './platform/heldFinger'
import './platform/pressKeys'
import { registerRootComponent } from 'expo'
import { App } from './App'
import { askForNews } from './launcher/services/startNews'
import { outliveFaults } from './platform/faults'
import { settings } from './shared/settings'

if (settings.isAgent) askForNews()
registerRootComponent(App)
outliveFaults()
