import * as SplashScreen from 'expo-splash-screen'
import { AppState, BackHandler, Linking, Vibration } from 'react-native'
import type { HostMessage } from './appControl.types'

/**
 * Keeps the splash screen until the launcher knows what to show first, but for at most 3 s, so that a player without a
 * connection soon sees "Reconnecting...".
 */
void SplashScreen.preventAutoHideAsync()
setTimeout(SplashScreen.hide, 3000)

/** Controls the app and the phone's basic functions. */
export const appControl = {
  exit: () => BackHandler.exitApp(),
  /** Handles the hardware back button. If the handler returns true, the system ignores the press. */
  onBack(handle: () => boolean) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handle)
    return () => subscription.remove()
  },
  hideSplash: () => SplashScreen.hide(),
  vibrate: () => Vibration.vibrate(),
  openUrl: (url: string) => void Linking.openURL(url).catch(() => {}),
  notifyHost: (_message: HostMessage) => {},
  openAppSettings: () => void Linking.openSettings().catch(() => {}),
  isInFront: () => AppState.currentState === 'active',
  /** Reports true when the app comes to the foreground, and false when it leaves. */
  onForegroundChange(report: (inFront: boolean) => void) {
    const subscription = AppState.addEventListener('change', (state) => report(state === 'active'))
    return () => subscription.remove()
  },
}
