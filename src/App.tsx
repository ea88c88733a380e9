import { Asset } from 'expo-asset'
import { type ComponentType, useEffect, useState } from 'react'
import { View } from 'react-native'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { isChildWindow } from '#shared/isChildWindow'
import { retryUntilLoaded } from '#shared/retryUntilLoaded'
import { loadFonts } from './fonts'
import { CustomerPlatform } from './launcher/CustomerPlatform'

/** Renders the app. On a phone, waits for the fonts first, because a late font would shift all text. */
export function App() {
  const [Root, setRoot] = useState<ComponentType>()
  useEffect(() => {
    const start = async () => {
      // If the fonts fail to load, text uses the system font.
      await loadFonts().catch(() => {})
      const root = await loadRootComponent()
      setRoot(() => root)
      // Load the logo of the "Reconnecting..." screen now, because it can't be downloaded once the device is offline.
      await Asset.loadAsync(PRELOADER_IMPORTER.logo_title as number).catch(() => {})
    }
    void start()
  }, [])
  return <View style={{ flex: 1, backgroundColor: '#0D0913' }}>{Root && <Root />}</View>
}

async function loadRootComponent(): Promise<ComponentType> {
  // The gallery exists only in development builds.
  if (__DEV__ && globalThis.location?.hash === '#gallery') return (await import('./dev/Gallery')).Gallery
  if (isChildWindow()) return (await retryUntilLoaded(() => import('#poker/screens/lazyScreens'))).ChildWindow
  return CustomerPlatform
}
