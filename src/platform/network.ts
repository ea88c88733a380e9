import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import { settings } from '#shared/settings'

// Check the operator's server, because the library's default server belongs to a third party.
NetInfo.configure({
  reachabilityUrl: settings.reachabilityUrl,
  reachabilityMethod: 'GET',
  // Any response means that the network is up, because over https, a hotel's sign-in page can't answer in place of the
  // operator's server. Return a new object each time, because the library ignores a repeated result. Otherwise, a
  // network that Android first reports as unreachable would stay unreachable.
  reachabilityTest: async () => Object(true),
  useNativeReachability: false,
  // Time in ms between checks while offline. Logging out and reconnecting the tables wait for the next check.
  reachabilityShortTimeout: 1000,
})

/** Only a definite "not reachable" counts as offline; an unknown state counts as online. */
const isOnline = (state: NetInfoState) => state.isConnected !== false && state.isInternetReachable !== false

export const network = {
  isOnline: async () => isOnline(await NetInfo.fetch()),
  /**
   * Reports whether the device is online, first immediately and then whenever the network or its status changes.
   * Returns the unsubscribe function.
   */
  watch: (report: (online: boolean) => void) => {
    let reportedState = ''
    return NetInfo.addEventListener((state) => {
      const currentState = `${state.type} ${isOnline(state)}`
      if (currentState !== reportedState) report(isOnline(state))
      reportedState = currentState
    })
  },
}
