import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { GLOBAL_POPUP_CONTAINER } from '#config/LauncherImages'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { getLauncherColors } from '../core/BaseBgStyle'
import { COMMON_POPUP_SIZES } from '../core/COMMON_POPUP_SIZES'
import { changeBackground } from '../core/launcherBus'
import { getFontSize, ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { surfaceColours } from '../core/surfaceColours'
import { CustomImageRender } from '../widgets/CustomImageRender'

export type LogoutProps = { changeScreen: () => void; closeLogout: () => void }

const { logout, areYouSure, okay } = StaticKey.LOCALE_DATA.GLOBAL_POPUP_TXT

/** Shows a background without an image or a logo. */
const updateBg = (darkenStatusBar: boolean) =>
  changeBackground(getLauncherColors().statusBarColor, { bg: false, customBgColor: '', logo: false }, darkenStatusBar)

/** Asks the player to confirm the logout. */
export function Logout({ changeScreen, closeLogout }: LogoutProps) {
  useEffect(() => updateBg(true), [])
  const close = () => {
    updateBg(false)
    closeLogout()
  }
  return (
    // `collapsable={false}` prevents Android from removing this view in landscape, where it has no background. Without
    // the view, taps would reach the screen behind it.
    <View style={[styles.container, !StaticKey.IS_LANDSCAPE && styles.backdrop]} collapsable={false}>
      <View role="alertdialog" aria-label={logout} style={[styles.sheet, LOGOUT_STYLES.logoutContainer]}>
        <View style={styles.header}>
          <Text style={[styles.title, { fontSize: getFontSize(COMMON_POPUP_SIZES.header_text) }]}>{logout}</Text>
          <Pressable role="button" aria-label="Close" onPress={close} style={styles.close} />
        </View>
        <View style={styles.content}>
          <CustomImageRender defaultImage={GLOBAL_POPUP_CONTAINER.logout} style={LOGOUT_STYLES.image} />
          <Text style={[styles.text, { fontSize: getFontSize(COMMON_POPUP_SIZES.body_text) }]}>{areYouSure}</Text>
        </View>
        <View style={styles.buttons}>
          <Pressable
            role="button"
            onPress={changeScreen}
            style={({ pressed }) => [LOGOUT_STYLES.cancelButton, { opacity: pressed ? 0.7 : 1 }]}
          >
            <View style={styles.buttonFace}>
              <CustomImageRender defaultImage={GLOBAL_POPUP_CONTAINER.greenGradientButton} resizeMode="cover" />
              <Text style={[styles.text, { fontSize: ResponsiveFontSize(11.31) }]}>{okay}</Text>
            </View>
          </Pressable>
        </View>
      </View>
    </View>
  )
}

const LOGOUT_STYLES = createResponsiveSheet(() => ({
  // The minimum keeps the button large enough to tap on a phone in landscape.
  logoutContainer: { height: Math.max(ResponsiveHeight(0.323891626, 0.323891626), 190) },
  image: {
    width: ResponsiveWidth(0.213333333, 0.2135),
    height: ResponsiveHeight(0.098522167, 0.098522167),
    marginLeft: '2%',
  } as const,
  cancelButton: {
    width: ResponsiveWidth(0.48, 0.3),
    height: ResponsiveHeight(0.197044335, 0.051724138),
    maxHeight: '100%',
    borderRadius: ResponsiveWidth(0.0098, 0.0213),
    overflow: 'hidden',
  } as const,
}))

const styles = StyleSheet.create({
  container: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  backdrop: { backgroundColor: ColorPalettes.textColors.text_dark },
  sheet: { width: '100%', borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: surfaceColours.popup },
  header: { height: '19.16%', justifyContent: 'center' },
  title: { fontFamily: CUSTOM_FONT.bold, color: ColorPalettes.textColors.text_white, textAlign: 'center' },
  close: { position: 'absolute', right: 0, width: '13.409%', height: '100%' },
  content: { height: '50%', alignItems: 'center', justifyContent: 'space-evenly' },
  buttons: { height: '22%', alignItems: 'center', justifyContent: 'center' },
  buttonFace: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: CUSTOM_FONT.regular, color: ColorPalettes.textColors.text_white, textAlign: 'center' },
})
