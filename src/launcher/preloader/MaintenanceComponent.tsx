import { StyleSheet, View } from 'react-native'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { CustomImageRender } from '../widgets/CustomImageRender'

/** The house is closed for a while; the picture holds its own words. */
export const MaintenanceComponent = () => (
  <View role="img" aria-label="Brenvale is closed for a short while." style={styles.screen}>
    <CustomImageRender defaultImage={PRELOADER_IMPORTER.maintenance} resizeMode="cover" />
  </View>
)

const styles = StyleSheet.create({ screen: { width: '100%', height: '100%' } })
