import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import type { LottieDocument } from '#platform/lottie.types'
import { responsiveSheet } from '#shared/responsiveSheet'
import { useEvent } from '#shared/useEvent'
import { CustomLottie } from '#shared/views/CustomLottie'
import type { Picture } from '#shared/views/picture'
import { BaseBgStyle, startBg } from '../core/BaseBgStyle'
import type { BgOptions } from '../core/launcherBus'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { ResponsiveHeight, ResponsiveWidth } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { styleOf } from '../core/styleOf'
import { CustomImageRender } from './CustomImageRender'

type Background = { statusBarColor: string; showBg: BgOptions | undefined; showLayer: boolean }

const atStart: Background = { statusBarColor: '', showBg: startBg, showLayer: false }

/** A colour alone changes only the strip behind the status bar. */
const changed = (now: Background, statusBarColor: string, showBg?: BgOptions, showLayer = false): Background =>
  statusBarColor && !showBg ? { ...now, statusBarColor, showLayer } : { statusBarColor, showBg, showLayer }

/**
 * What lies under every screen of the launcher and under the tables: an animation, a picture or a colour.
 * "top" is the height of the status bar.
 */
export function BaseBgAnimation({ top }: { top: number }) {
  const [{ statusBarColor, showBg, showLayer }, setBackground] = useState(atStart)
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.CHANGE_BG, (...change: [string, BgOptions?, boolean?]) =>
    setBackground((now) => changed(now, ...change)),
  )
  const { text_midnightNavy } = ColorPalettes.LauncherHomeColors
  const stripColor = showBg?.customBgColor === text_midnightNavy ? text_midnightNavy : statusBarColor
  return (
    <View style={styleOf(BaseBgStyle, 'container')} pointerEvents="none">
      <Ground showBg={showBg} />
      {showBg?.logo && (
        <View style={[styles.logo, styleOf(BaseBgStyle, 'logo')]}>
          <CustomImageRender
            defaultImage={COMMON_IMPORTER.logo}
            style={[LogoBox.place, top > 0 && { top: top + 20 }]}
          />
        </View>
      )}
      {statusBarColor !== '' && (
        <View style={[styles.strip, { height: top, backgroundColor: stripColor }]}>
          {showLayer && <View style={styles.layer} />}
        </View>
      )}
    </View>
  )
}

function Ground({ showBg }: { showBg: BgOptions | undefined }) {
  if (showBg?.bg && showBg.bgJsonUrl) return <CustomLottie lottieFile={showBg.bgJsonUrl as LottieDocument} />
  if (showBg?.customBg) return <CustomImageRender defaultImage={showBg.customBg as Picture} resizeMode="cover" />
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: showBg?.customBgColor || 'transparent' }]} />
}

const LogoBox = responsiveSheet(() => ({
  place: {
    top: '4%',
    width: ResponsiveWidth(0.6, 0.7),
    height: ResponsiveHeight(0.056650246, 0.056650246),
  } as const,
}))

const styles = StyleSheet.create({
  logo: { left: 0, right: 0 },
  strip: { position: 'absolute', top: 0, width: '100%' },
  layer: { flex: 1, backgroundColor: ColorPalettes.textColors.text_dark },
})
