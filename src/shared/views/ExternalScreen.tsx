import { useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { WebView } from '#platform/webView'

type ExternalScreenProps = { link: string; background: string }

const { white_color } = ColorPalettes.common_colors

/** Shows one of the operator's pages, with a spinner until it has loaded. */
export function ExternalScreen({ link, background }: ExternalScreenProps) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  return (
    <View style={styles.page}>
      <WebView
        url={link}
        style={styles.page}
        // Also called if the page failed to load. The error message must then stay.
        onLoad={() => setState((now) => (now === 'failed' ? now : 'loaded'))}
        onError={() => setState('failed')}
      />
      {state !== 'loaded' && (
        <View style={[styles.cover, { backgroundColor: background }]}>
          {state === 'loading' ? (
            <ActivityIndicator size={40} color={white_color} />
          ) : (
            <Text style={styles.text}>This page couldn't be loaded. Please try again.</Text>
          )}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', padding: 24 },
  text: { fontFamily: CUSTOM_FONT.regular, fontSize: 14, color: white_color, textAlign: 'center' },
})
