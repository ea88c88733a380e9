import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { PRELOADER } from '#poker/customer_build_config/images/PRELOADER'
import { tintStatusBarArea, showBackdrop } from './backdrop'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { CustomImageRender } from './CustomImageRender'
import { getPageFontSize } from './pageSizes'
import { StaticKey } from './StaticKey'

export type CustomLoaderProps = {
  showLoader: boolean
  text?: string
  isDisconnect?: boolean
  /** Dims the screen behind the loader instead of covering it with the splash image. */
  showBgColor?: boolean
  style?: StyleProp<ViewStyle>
}

const { common } = ColorPalettesProvider

/** Covers the poker layer while it is loading or the connection is lost. Fades out when `showLoader` turns false. */
export function CustomLoader({
  showLoader,
  text,
  isDisconnect = false,
  showBgColor = false,
  style,
}: CustomLoaderProps) {
  const [fade] = useState(() => new Animated.Value(1))
  const [isVisible, setVisible] = useState(showLoader)
  if (showLoader && !isVisible) setVisible(true)
  // A change of `showBgColor` takes effect only when the connection drops or returns, and a dimmed loader stays dimmed.
  const [backdrop, setBackdrop] = useState({ isDisconnect, isDimmed: showBgColor })
  const isDimmed = backdrop.isDimmed
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  if (backdrop.isDisconnect !== isDisconnect) setBackdrop({ isDisconnect, isDimmed: isDimmed || showBgColor })

  useEffect(() => {
    if (showLoader) {
      fade.stopAnimation()
      fade.setValue(1)
      return
    }
    timing(fade, { toValue: 0, duration: 400 }).start(({ finished }) => finished && setVisible(false))
  }, [showLoader, fade])

  const dimBehind = useEffectEvent((isLost: boolean) => {
    if (showBgColor) tintStatusBarArea(isLost ? common.highlight : common.shadow_colors.shadow_80)
  })

  useEffect(() => {
    dimBehind(isDisconnect)
    return showBackdrop
  }, [isDisconnect])

  if (!isVisible) return null
  const opacity = fade.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0.8, 1] })
  return (
    <AnimatedView
      style={[style ?? styles.overlay, isDesktop && styles.desktop, isDimmed && styles.dimmed, { opacity }]}
    >
      {!isDimmed && !isDesktop && (
        <>
          <CustomImageRender defaultImage={PRELOADER.base_bg} resizeMode="cover" />
          <View style={styles.darkOverlay} />
        </>
      )}
      <View style={styles.box}>
        <CustomImageRender defaultImage={PRELOADER.logo_title} style={isDesktop ? styles.desktopLogo : styles.logo} />
        <ActivityIndicator size="large" color={common.text_colors.primary_text} style={styles.spinner} />
        <Text style={[styles.text, { fontSize: getPageFontSize({ p: 12.64039199, l: 12.64039199 }) }]}>{text}</Text>
      </View>
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', zIndex: 100 },
  desktop: { backgroundColor: common.secondary_bg },
  dimmed: { backgroundColor: common.shadow_colors.shadow_80 },
  /** Darkens the splash image, so that the text in front of it is readable. */
  darkOverlay: { ...StyleSheet.absoluteFill, backgroundColor: common.opacity_bg },
  box: { position: 'absolute', width: '50%', height: '25%', alignItems: 'center', justifyContent: 'space-evenly' },
  logo: { width: '110%', height: '30%' },
  desktopLogo: { width: '65%', height: '27%' },
  spinner: { bottom: '3%' },
  text: { fontFamily: CUSTOM_FONT.bold, color: common.text_colors.primary_text, textAlign: 'center', left: '2%' },
})
