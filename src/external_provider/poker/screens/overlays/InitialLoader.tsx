import { useState } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { getOrientationFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { PRELOADER } from '#poker/customer_build_config/images/PRELOADER'

const { secondary_bg, text_colors } = ColorPalettesProvider.common

/** Covers the screen while a build without a launcher starts. */
export function InitialLoader({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) {
  const [isVisible, setVisible] = useState(true)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.INITIAL_LOADER, setVisible)
  const fontSize = getOrientationFontSize({ p: 12.64039199, l: 18.91624125 })
  return (
    <View style={style ?? styles.layer}>
      {isVisible && (
        <View style={styles.cover}>
          <CustomImageRender defaultImage={PRELOADER.logo_title} style={styles.logo} />
          <ActivityIndicator size="large" color={text_colors.primary_text} style={styles.spinner} />
          <Text style={[styles.text, { fontSize }]}>{text}</Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 100, pointerEvents: 'box-none' },
  cover: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: secondary_bg },
  logo: { width: '55%', height: '10%' },
  spinner: { bottom: '1.5%' },
  text: { left: '2%', textAlign: 'center', fontFamily: CUSTOM_FONT.regular, color: text_colors.primary_text },
})
