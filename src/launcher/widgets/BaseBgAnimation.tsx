import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import type { LottieDocument } from '#platform/lottie.types'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useEvent } from '#shared/useEvent'
import { CustomLottie } from '#shared/views/CustomLottie'
import type { OptionalImage } from '#shared/views/optionalImage'
import { BaseBgStyle, preloaderBackground } from '../core/BaseBgStyle'
import { LauncherEventNames } from '../core/LauncherEventNames'
import type { BgOptions } from '../core/LauncherEvents'
import { ResponsiveHeight, ResponsiveWidth } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomImageRender } from './CustomImageRender'

type Background = { statusBarColor: string; showBg: BgOptions | undefined; showLayer: boolean }

const initialBackground: Background = { statusBarColor: '', showBg: preloaderBackground, showLayer: false }

/**
 * Returns the next background. A colour without `showBg` only changes the area behind the status bar. `showLayer`
 * darkens that area.
 */
const getNextBackground = (
  current: Background,
  statusBarColor: string,
  showBg?: BgOptions,
  showLayer = false,
): Background =>
  statusBarColor && !showBg ? { ...current, statusBarColor, showLayer } : { statusBarColor, showBg, showLayer }

/**
 * Background of the tables and of all launcher screens: an animation, an image or a colour. `top` is the height of the
 * status bar in points.
 */
export function BaseBgAnimation({ top }: { top: number }) {
  const [{ statusBarColor, showBg, showLayer }, setBackground] = useState(initialBackground)
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.CHANGE_BG, (...change) =>
    setBackground((current) => getNextBackground(current, ...change)),
  )
  const { text_midnightNavy } = ColorPalettes.LauncherHomeColors
  const statusBarAreaColor = showBg?.customBgColor === text_midnightNavy ? text_midnightNavy : statusBarColor
  return (
    <View style={getLayoutStyle(BaseBgStyle, 'container')} pointerEvents="none">
      <BackgroundContent showBg={showBg} />
      {showBg?.logo && (
        <View style={[styles.logo, getLayoutStyle(BaseBgStyle, 'logo')]}>
          <CustomImageRender
            defaultImage={COMMON_IMPORTER.logo}
            style={[logoSizeStyles.logo, top > 0 && { top: top + 20 }]}
          />
        </View>
      )}
      {statusBarColor !== '' && (
        <View style={[styles.statusBarArea, { height: top, backgroundColor: statusBarAreaColor }]}>
          {showLayer && <View style={styles.layer} />}
        </View>
      )}
    </View>
  )
}

function BackgroundContent({ showBg }: { showBg: BgOptions | undefined }) {
  if (showBg?.bg && showBg.bgJsonUrl) return <CustomLottie lottieFile={showBg.bgJsonUrl as LottieDocument} />
  if (showBg?.customBg) return <CustomImageRender defaultImage={showBg.customBg as OptionalImage} resizeMode="cover" />
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: showBg?.customBgColor || 'transparent' }]} />
}

const logoSizeStyles = createResponsiveSheet(() => ({
  logo: {
    top: '4%',
    width: ResponsiveWidth(0.6, 0.7),
    height: ResponsiveHeight(0.056650246, 0.056650246),
  } as const,
}))

const styles = StyleSheet.create({
  logo: { left: 0, right: 0 },
  statusBarArea: { position: 'absolute', top: 0, width: '100%' },
  layer: { flex: 1, backgroundColor: ColorPalettes.textColors.text_dark },
})
