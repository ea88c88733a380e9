import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'

/** Blocks taps on the lobby while the tables of a category are loading. */
export function LobbyTableLoader() {
  const [showLoader, setShowLoader] = useState(false)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_TABLE_LOADER, setShowLoader)
  if (!showLoader) return null
  return (
    // Without `collapsable={false}`, React Native removes a view that draws nothing, and taps pass through.
    <View style={styles.cover} collapsable={false} aria-busy>
      <ActivityIndicator size="large" color={ColorPalettesProvider.common.text_colors.primary_text} />
    </View>
  )
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, justifyContent: 'center' } })
