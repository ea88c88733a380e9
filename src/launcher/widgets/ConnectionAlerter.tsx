import { type ReactNode, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { CustomImageRender } from './CustomImageRender'

export type ConnectionAlerterProps = {
  text?: string
  showLoader?: boolean
  /** What the player can do about it. */
  children?: ReactNode
}

const { text_dark, text_primary } = ColorPalettes.textColors

/** Covers the launcher with its logo and one line of news. */
export function ConnectionAlerter({ text, showLoader = true, children }: ConnectionAlerterProps) {
  const [fontSize] = useState(() => ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 14.89624125 : 12.64039199))
  return (
    <View style={styles.fullScreen}>
      <CustomImageRender defaultImage={PRELOADER_IMPORTER.logo_title} style={styles.logo} />
      {showLoader && <ActivityIndicator size="large" color={text_primary} />}
      <Text role="status" style={[styles.text, { fontSize }]}>
        {text}
      </Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  fullScreen: {
    ...StyleSheet.absoluteFill,
    backgroundColor: text_dark,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
  },
  logo: { width: '55%', height: '10%' },
  text: { maxWidth: '88%', fontFamily: CUSTOM_FONT.bold, color: text_primary, textAlign: 'center' },
})
