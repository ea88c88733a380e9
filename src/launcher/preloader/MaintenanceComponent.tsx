import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { hasImage } from '#shared/views/optionalImage'
import { ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { MaintenancePage } from './MaintenancePage'

const MAINTENANCE_TEXT = 'Brenvale is down for maintenance.'

/** Maintenance screen: the operator's image, or `MaintenancePage` if there is none. */
export const MaintenanceComponent = () =>
  hasImage(PRELOADER_IMPORTER.maintenance) ? <MaintenanceImage /> : <MaintenancePage />

/**
 * The image is made for portrait and contains the message. In landscape, only the part below the message is visible, so
 * the message is added as text.
 */
const MaintenanceImage = () => (
  <View role="img" aria-label={MAINTENANCE_TEXT} style={styles.screen}>
    <CustomImageRender
      defaultImage={PRELOADER_IMPORTER.maintenance}
      resizeMode="cover"
      style={StaticKey.IS_LANDSCAPE ? styles.landscapeImage : StyleSheet.absoluteFill}
    />
    {StaticKey.IS_LANDSCAPE && (
      <Text style={[styles.message, { fontSize: ResponsiveFontSize(22) }]}>
        {`${MAINTENANCE_TEXT}\nYour balance and tickets are safe.`}
      </Text>
    )}
  </View>
)

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', overflow: 'hidden' },
  landscapeImage: { position: 'absolute', width: '100%', aspectRatio: 375 / 812, marginTop: '-80%' },
  message: {
    marginTop: '12%',
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
})
