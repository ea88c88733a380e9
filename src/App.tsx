import { Asset } from 'expo-asset'
import { type ComponentType, useEffect, useState } from 'react'
import { View } from 'react-native'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { windows } from '#platform/windows'
import { insist } from '#shared/insist'
import { isDesktopLayer } from '#shared/settings'
import { loadFonts } from './fonts'
import { CustomerPlatform } from './launcher/CustomerPlatform'

/** On the phone nothing is drawn before its letters are there: a late font would move every line. */
export function App() {
  const [Root, setRoot] = useState<ComponentType>()
  useEffect(() => {
    const start = async () => {
      // Without our fonts the texts appear in the system's own.
      await loadFonts().catch(() => {})
      const root = await chooseRoot()
      setRoot(() => root)
      // "Reconnecting..." stands under this logo, and then it could not be fetched any more.
      await Asset.loadAsync(PRELOADER_IMPORTER.logo_title as number).catch(() => {})
    }
    void start()
  }, [])
  return <View style={{ flex: 1, backgroundColor: '#0D0913' }}>{Root && <Root />}</View>
}

async function chooseRoot(): Promise<ComponentType> {
  // Only the development server has the gallery.
  if (__DEV__ && globalThis.location?.hash === '#gallery') return (await import('./dev/Gallery')).Gallery
  // At a desk every table has a window, which signs nobody in.
  if (isDesktopLayer() && windows.module()) return (await insist(() => import('#poker/screens/layer'))).ChildWindow
  return CustomerPlatform
}
