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

/** Everything that the player sees. What the app reads of the system's bars while it loads would still be 0. */
export const CustomerPlatform = () => (
  <SafeAreaProvider>
    <Screens />
  </SafeAreaProvider>
)

/**
 * The background fills the phone, everything else keeps clear of the system's bars. Nothing is drawn before the game area
 * is known, and all of it again when it changes.
 */
function Screens() {
  const { top, right, bottom, left } = useSafeAreaInsets()
  const [layout, setLayout] = useState('')
  return (
    <View style={styles.root}>
      {/* On its side a phone has no height to give away. */}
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
