import { useState } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { SafeAreaProvider, useSafeAreaInsets } from '#platform/safeArea'
import { onLayoutChange } from './core/onLayoutChange'
import { StaticKey } from './core/StaticKey'
import { LoaderProvider } from './widgets/LoaderProvider'
import { MainSubScreenOperator } from './router/MainSubScreenOperator'
import { Authentication } from './signIn/Authentication'
import { AudioProvider } from './widgets/AudioProvider'
import { BaseBgAnimation } from './widgets/BaseBgAnimation'

/**
 * Root component of the launcher. `LauncherLayout` is separate, because only a component inside the provider can read
 * the safe area.
 */
export const CustomerPlatform = () => (
  <SafeAreaProvider>
    <LauncherLayout />
  </SafeAreaProvider>
)

/**
 * Fills the screen with the background, and keeps all other content clear of the system bars. Renders the content once
 * the size of the game area is known, and again whenever that size changes.
 */
function LauncherLayout() {
  const { top, right, bottom, left } = useSafeAreaInsets()
  const [layout, setLayout] = useState('')
  return (
    <View style={styles.root}>
      {/* Hide the status bar in landscape, where a phone has no height to spare. */}
      <StatusBar barStyle="light-content" hidden={layout !== '' && StaticKey.IS_LANDSCAPE} />
      {layout !== '' && <BaseBgAnimation top={top} />}
      <View style={[styles.main, { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left }]}>
        <View
          style={styles.main}
          onLayout={({
            nativeEvent: {
              layout: { width, height },
            },
          }) => {
            onLayoutChange({ width, height })
            setLayout(`${width} x ${height}`)
          }}
        >
          {layout !== '' && (
            <LoaderProvider>
              <AudioProvider>
                <MainSubScreenOperator signIn={<Authentication />} />
              </AudioProvider>
            </LoaderProvider>
          )}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  root: { width: '100%', height: '100%', overflow: 'hidden' },
  main: { flex: 1 },
})
