import { type ReactNode, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomImageRender } from './CustomImageRender'

export type ConnectionAlerterProps = {
  text?: string
  showLoader?: boolean
  /** Buttons below the text, such as "Try again". */
  children?: ReactNode
}

const { text_dark, text_primary } = ColorPalettes.textColors

/** Covers the launcher with the logo and a message. */
export function ConnectionAlerter({ text, showLoader = true, children }: ConnectionAlerterProps) {
  const [fontSize] = useState(() => ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 14.89624125 : 12.64039199))
  return (
    <View style={styles.fullScreen}>
      <View style={getLayoutStyle(ConnectionAlertStyle, 'column')}>
        <CustomImageRender
          defaultImage={PRELOADER_IMPORTER.logo_title}
          style={getLayoutStyle(ConnectionAlertStyle, 'logo')}
        />
        {showLoader && <ActivityIndicator size="large" color={text_primary} />}
        <Text role="status" style={[styles.text, { fontSize }]}>
          {text}
        </Text>
        {children}
      </View>
    </View>
  )
}

const ConnectionAlertStyle = StyleSheet.create({
  p_column: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center', gap: 12 },
  d_column: { width: '50%', height: '25%', minHeight: 180, alignItems: 'center', justifyContent: 'space-evenly' },
  p_logo: { width: '55%', height: '10%' },
  d_logo: { width: '65%', height: '27%' },
})
const styles = StyleSheet.create({
  fullScreen: {
    ...StyleSheet.absoluteFill,
    backgroundColor: text_dark,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { maxWidth: '88%', fontFamily: CUSTOM_FONT.bold, color: text_primary, textAlign: 'center' },
})
