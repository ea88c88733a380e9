import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { isPicture } from '#shared/views/picture'
import { ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { MaintenancePage } from './MaintenancePage'

const NEWS = 'Brenvale is closed for a short while.'

/** The house is closed for a while. An operator may show a picture of it. */
export const MaintenanceComponent = () =>
  isPicture(PRELOADER_IMPORTER.maintenance) ? <MaintenancePicture /> : <MaintenancePage />

/** The upright picture holds its own words; a wide screen shows what lies below them. */
const MaintenancePicture = () => (
  <View role="img" aria-label={NEWS} style={styles.screen}>
    <CustomImageRender
      defaultImage={PRELOADER_IMPORTER.maintenance}
      resizeMode="cover"
      style={StaticKey.IS_LANDSCAPE ? styles.widePicture : StyleSheet.absoluteFill}
    />
    {StaticKey.IS_LANDSCAPE && (
      <Text style={[styles.words, { fontSize: ResponsiveFontSize(22) }]}>
        {`${NEWS}\nYour balance and tickets are safe.`}
      </Text>
    )}
  </View>
)

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', overflow: 'hidden' },
  widePicture: { position: 'absolute', width: '100%', aspectRatio: 375 / 812, marginTop: '-80%' },
  words: {
    marginTop: '12%',
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
})
