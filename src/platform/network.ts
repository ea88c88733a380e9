import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import { settings } from '#shared/settings'

// Asks our own server; the library's own choice would be somebody else's.
NetInfo.configure({
  reachabilityUrl: settings.reachabilityUrl,
  reachabilityMethod: 'GET',
  // Over https nobody else can answer, no hotel's sign-in page either: whatever it says, the line is up.
  reachabilityTest: async () => true,
  useNativeReachability: false,
  // Whose line is back may log out, and his tables are called, without waiting for the next look.
  reachabilityShortTimeout: 1000,
})

/** Only a plain "not reachable" is offline; what is not known yet counts as online. */
const isOnline = (state: NetInfoState) => state.isConnected !== false && state.isInternetReachable !== false

export const network = {
  isOnline: async () => isOnline(await NetInfo.fetch()),
  /** Reports the present state, then each change. Gives the function that ends it. */
  watch: (report: (online: boolean) => void) => NetInfo.addEventListener((state) => report(isOnline(state))),
}
