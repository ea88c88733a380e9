import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'

/** Stands where the lobby will be: it reports itself loaded and lets the player out again. */
export function GameScreen(_: { link: string }) {
  useEffect(() => {
    ExternalBroadcaster.communicateToOperator('updateGameBg', '')
    ExternalBroadcaster.communicateToOperator('appLoaded', 'appLoaded')
  }, [])
  return (
    <View style={styles.screen}>
      <Text style={styles.text}>You are in the poker layer.</Text>
      <Pressable role="button" onPress={() => ExternalBroadcaster.communicateToOperator('logout', 'logout')}>
        <Text style={styles.text}>Log out</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  text: { color: '#FFFFFF', fontFamily: 'Roboto-Medium', fontSize: 16 },
})
