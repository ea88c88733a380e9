import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { changeBackground } from '../core/launcherBus'
import { ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomizedImageComponent } from '../widgets/CustomizedImageComponent'

const { maintenaceTitle, maintenaceTitle2, maintenaceTitle3, maintenanceMsg } = StaticKey.LOCALE_DATA.LOGIN_TXT

/** Text version of the maintenance screen, for operators without an image. */
export function MaintenancePage() {
  useEffect(() => {
    const customBg = StaticKey.IS_LANDSCAPE ? PRELOADER_IMPORTER.l_main_bg : PRELOADER_IMPORTER.p_main_bg
    changeBackground('', { bg: false, customBgColor: '', customBg, logo: false })
  }, [])
  const large = [styles.title, { fontSize: ResponsiveFontSize(17.73398222) }]
  return (
    <View style={getLayoutStyle(MaintenanceStyle, 'page')}>
      <View style={getLayoutStyle(MaintenanceStyle, 'logoContainer')}>
        <CustomizedImageComponent image={PRELOADER_IMPORTER.logo_title} resizeMode="contain" style={styles.logoImage} />
      </View>
      <View style={getLayoutStyle(MaintenanceStyle, 'titleContainer')}>
        <Text style={large}>{maintenaceTitle}</Text>
        <Text style={large}>{maintenaceTitle2}</Text>
        <Text style={[styles.text, { fontSize: ResponsiveFontSize(13.30048999) }]}>{maintenaceTitle3}</Text>
      </View>
      <Text style={[getLayoutStyle(MaintenanceStyle, 'message'), { fontSize: ResponsiveFontSize(11.08374166) }]}>
        {maintenanceMsg}
      </Text>
    </View>
  )
}

const logoStyle = { width: '100%', height: '15%', alignItems: 'center', justifyContent: 'center' } as const
const messageStyle = {
  width: '90%',
  marginTop: 16,
  fontFamily: CUSTOM_FONT.regular,
  color: ColorPalettes.textColors.textLightGray,
  textAlign: 'center',
} as const
const MaintenanceStyle = StyleSheet.create({
  p_page: { width: '100%', height: '100%', alignItems: 'center' },
  // On desktop everything is in one column on the left.
  d_page: { width: '100%', height: '100%', paddingLeft: '3.78125%', alignItems: 'flex-start' },
  p_logoContainer: logoStyle,
  d_logoContainer: {
    ...logoStyle,
    position: 'absolute',
    // This offset is smaller than the page's padding, because the image has its own margin.
    left: '1.95%',
    top: '10%',
    width: '21.354166667%',
    alignItems: 'flex-start',
  },
  p_titleContainer: { marginTop: '50%' },
  l_titleContainer: { marginTop: '4%' },
  d_titleContainer: { marginTop: '20%', alignItems: 'flex-start' },
  p_message: messageStyle,
  d_message: { ...messageStyle, width: '37.552083333%', textAlign: 'left' },
})
const styles = StyleSheet.create({
  logoImage: { width: '60%', height: '32%' },
  title: { fontFamily: CUSTOM_FONT.bold, color: ColorPalettes.textColors.text_primary, textAlign: 'center' },
  text: { fontFamily: CUSTOM_FONT.regular, color: ColorPalettes.textColors.text_primary, textAlign: 'center' },
})
