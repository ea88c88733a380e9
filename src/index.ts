import './platform/fixedTextSize'
import { registerRootComponent } from 'expo'
import { App } from './App'
import { askForConfig } from './launcher/services/firstConfig'

askForConfig()
registerRootComponent(App)
