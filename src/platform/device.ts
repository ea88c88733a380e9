import * as Application from 'expo-application'
import { StatusBar } from 'react-native'

export const device = {
  /** Version of the installed package; a browser has none. */
  appVersion: Application.nativeApplicationVersion,
  statusBarHeight: StatusBar.currentHeight ?? 0,
}
