import * as SplashScreen from 'expo-splash-screen'
import { AppState, BackHandler, Linking, Vibration } from 'react-native'
import type { HostMessage } from './appControl.types'

/** The splash screen stays until the first screen is known, but whoever is offline must soon read so. */
void SplashScreen.preventAutoHideAsync()
setTimeout(SplashScreen.hide, 3000)

/** What the app may ask of the phone itself. */
export const appControl = {
  exit: () => BackHandler.exitApp(),
  /** The hardware back button; true keeps the press from the system. */
  onBack(handle: () => boolean) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handle)
    return () => subscription.remove()
  },
  hideSplash: () => SplashScreen.hide(),
  vibrate: () => Vibration.vibrate(),
  openUrl: (url: string) => void Linking.openURL(url).catch(() => {}),
  tellHost: (_message: HostMessage) => {},
  openAppSettings: () => void Linking.openSettings().catch(() => {}),
  isInFront: () => AppState.currentState === 'active',
  /** True when the app comes to the front, false when it leaves. */
  onForeground(report: (inFront: boolean) => void) {
    const subscription = AppState.addEventListener('change', (state) => report(state === 'active'))
    return () => subscription.remove()
  },
}
