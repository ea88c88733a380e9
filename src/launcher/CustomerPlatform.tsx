import { useState } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { onLayoutChange } from './core/onLayoutChange'
import { LoaderProvider } from './widgets/LoaderProvider'
import { MainSubScreenOperator } from './router/MainSubScreenOperator'
import { BaseBgAnimation, statusBarInset } from './widgets/BaseBgAnimation'

/** Everything that the player sees. Nothing is drawn before the game area is known, and all of it again when it changes. */
export function CustomerPlatform() {
  const [layout, setLayout] = useState('')
  return (
    <View
      style={styles.root}
      onLayout={({
        nativeEvent: {
          layout: { width, height },
        },
      }) => {
        onLayoutChange({ width, height })
        setLayout(`${width} x ${height}`)
      }}
    >
      <StatusBar barStyle="light-content" />
      {layout !== '' && (
        <>
          <BaseBgAnimation />
          <View style={styles.main}>
            <LoaderProvider>
              <MainSubScreenOperator />
            </LoaderProvider>
          </View>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  root: { width: '100%', height: '100%', overflow: 'hidden' },
  main: { flex: 1, paddingTop: statusBarInset },
})
