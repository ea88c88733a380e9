import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import { settings } from '#shared/settings'

// Asks our own server; the library's own choice would be somebody else's.
NetInfo.configure({
  reachabilityUrl: settings.reachabilityUrl,
  reachabilityMethod: 'GET',
  // Over https nobody else can answer, no hotel's sign-in page either: whatever it says, the line is up. The library tells
  // only what is new to it, and Android may have called a new network useless meanwhile: so each answer is a new object.
  reachabilityTest: async () => Object(true),
  useNativeReachability: false,
  // Whose line is back may log out, and his tables are called, without waiting for the next look.
  reachabilityShortTimeout: 1000,
})

/** Only a plain "not reachable" is offline; what is not known yet counts as online. */
const isOnline = (state: NetInfoState) => state.isConnected !== false && state.isInternetReachable !== false

export const network = {
  isOnline: async () => isOnline(await NetInfo.fetch()),
  /** Reports the present state, then each change, also from one network to another. Gives the function that ends it. */
  watch: (report: (online: boolean) => void) => {
    let known = ''
    return NetInfo.addEventListener((state) => {
      const now = `${state.type} ${isOnline(state)}`
      if (now !== known) report(isOnline(state))
      known = now
    })
  },
}
