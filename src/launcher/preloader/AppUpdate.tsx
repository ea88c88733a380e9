import { useEffect, useState } from 'react'
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { AnimatedView } from '#platform/animatedView'
import { LinearGradient } from '#platform/gradient'
import { timing } from '#platform/motion'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { APPUPDATE } from '../core/LauncherFontSizes'
import { getFontSize, ResponsiveFontSize, ResponsiveHeight } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { surfaceColours } from '../core/surfaceColours'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { CustomProgressBar } from '../widgets/CustomProgressBar'
import type { UpdateInfo } from './PreloaderController'

export type AppUpdateProps = {
  updateInfo: UpdateInfo
  /** Download progress of the new app package in percent. */
  progress: number
  /** True if the player must update, so that there is no "Later" button. */
  forceUpdate?: boolean
  /** Receives true for "Proceed", false for "Later". */
  onUpdateApk: (isAccepted: boolean) => void
  /** True if the update has ended without being installed, so that the buttons are shown again. */
  resetAppUpdate: boolean
}

const texts = StaticKey.LOCALE_DATA.PRELOADER_TEXTS
const FADE_COLORS = [`${surfaceColours.popup}00`, surfaceColours.popup] as const
const { text_white } = ColorPalettes.textColors

/** Offers a newer version of the app. Once the player has agreed, shows the progress of the download. */
export function AppUpdate({ updateInfo, progress, forceUpdate, onUpdateApk, resetAppUpdate }: AppUpdateProps) {
  const [slide] = useState(() => new Animated.Value(500))
  const [hasAgreed, setAgreed] = useState(false)
  useEffect(() => {
    timing(slide, { toValue: 0, duration: 300 }).start()
  }, [slide])

  const choose = (isAccepted: boolean) => {
    onUpdateApk(isAccepted)
    setAgreed(isAccepted)
  }
  const isDownloading = hasAgreed && !resetAppUpdate
  const isWide = StaticKey.IS_LANDSCAPE
  const { currentVersion, updateVersion, releaseNotes } = updateInfo
  const getFontSizeStyle = (sizes: typeof APPUPDATE.version1) => ({ fontSize: getFontSize(sizes) })
  return (
    <AnimatedView
      role="dialog"
      aria-label={texts.newUpdateAvailable.trim()}
      style={[getLayoutStyle(APP_UPDATE_STYLES, 'container'), { transform: [{ translateY: slide }] }]}
    >
      {!isWide && (
        <>
          <CustomImageRender defaultImage={PRELOADER_IMPORTER.update_popup_bg} resizeMode="stretch" />
          <View style={styles.image}>
            <CustomImageRender defaultImage={PRELOADER_IMPORTER.preloaderBG} resizeMode="cover" />
            <LinearGradient colors={FADE_COLORS} style={styles.fade} />
          </View>
        </>
      )}
      <View style={getLayoutStyle(APP_UPDATE_STYLES, 'title')}>
        <Text style={[styles.bold, getFontSizeStyle(APPUPDATE.new_update_available)]}>{texts.newUpdateAvailable}</Text>
      </View>
      <View style={styles.content}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.details} showsVerticalScrollIndicator={false}>
          <Text style={[styles.bold, getFontSizeStyle(APPUPDATE.version1)]}>{texts.latestVersion + updateVersion}</Text>
          <Text
            style={[styles.text, getFontSizeStyle(APPUPDATE.version2)]}
          >{`${texts.currentVersionD}${currentVersion} )`}</Text>
          {releaseNotes.length > 0 && !(isWide && isDownloading) && (
            <View style={styles.notes}>
              <Text style={[styles.bold, getFontSizeStyle(APPUPDATE.whatsNew)]}>{`${texts.whatsNew} ?`}</Text>
              {releaseNotes.map((note, index) => (
                <Text key={index} style={[styles.note, { fontSize: ResponsiveFontSize(isWide ? 11 : 9) }]}>
                  {` \u2B50\uFE0F  ${note} `}
                </Text>
              ))}
            </View>
          )}
        </ScrollView>
        <View style={styles.actions}>
          {isDownloading ? (
            <DownloadProgress progress={progress} isWide={isWide} />
          ) : (
            [...(forceUpdate ? [] : [false]), true].map((isAccepted) => (
              <View key={String(isAccepted)} style={getLayoutStyle(APP_UPDATE_STYLES, 'button')}>
                <CustomAnimatedButton
                  buttonText={isAccepted ? texts.proceed : texts.later}
                  backgroundColor={
                    isAccepted ? ColorPalettes.buttonColors.primary_button_bg : surfaceColours.quietButton
                  }
                  borderColor={isAccepted ? surfaceColours.buttonOutline : undefined}
                  fontSize={ResponsiveFontSize(12)}
                  onButtonPressed={() => choose(isAccepted)}
                />
              </View>
            ))
          )}
        </View>
      </View>
    </AnimatedView>
  )
}

const DownloadProgress = ({ progress, isWide }: { progress: number; isWide: boolean }) => (
  <View style={styles.download}>
    <Text style={[styles.bold, { fontSize: ResponsiveFontSize(isWide ? 11 : 10) }]}>
      {isWide ? texts.pleaseWaitText : `${texts.downloading}${progress}%`}
    </Text>
    <CustomProgressBar progress={progress} duration={0} />
    {isWide && <Text style={[styles.bold, { fontSize: ResponsiveFontSize(12) }]}>{`${progress} %`}</Text>}
  </View>
)

const APP_UPDATE_STYLES = createResponsiveSheet(() => ({
  p_container: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: ResponsiveHeight(0.74137931, 0.74137931),
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    overflow: 'hidden',
    backgroundColor: surfaceColours.popup,
  } as const,
  l_container: {
    width: '100%',
    height: '100%',
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    borderWidth: 1,
    borderColor: surfaceColours.border,
    backgroundColor: surfaceColours.popup,
  } as const,
  d_container: {
    position: 'absolute',
    left: '61.7812%',
    top: '21.666666667%',
    width: '28%',
    height: '59.444444444%',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: surfaceColours.border,
    backgroundColor: surfaceColours.popup,
  } as const,
  p_title: { height: '50%', alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 12 } as const,
  l_title: { alignItems: 'center', paddingTop: 12 } as const,
  p_button: { width: '45%', height: '55%' } as const,
  d_button: { width: '45%', height: '30%' } as const,
}))

const styles = StyleSheet.create({
  image: { position: 'absolute', width: '100%', height: '42%' },
  fade: { position: 'absolute', bottom: 0, width: '100%', height: '60%' },
  content: { flex: 1, width: '100%', paddingHorizontal: 24 },
  scroll: { height: '75%', flexGrow: 0, flexShrink: 0 },
  details: { alignItems: 'center' },
  notes: { width: '100%', marginTop: 12, gap: 4 },
  actions: {
    height: '25%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  download: { flex: 1, alignItems: 'center', gap: 8 },
  bold: { fontFamily: CUSTOM_FONT.bold, color: text_white, textAlign: 'center' },
  text: { fontFamily: CUSTOM_FONT.regular, color: text_white, textAlign: 'center' },
  note: { fontFamily: CUSTOM_FONT.regular, color: text_white, lineHeight: 20 },
})
