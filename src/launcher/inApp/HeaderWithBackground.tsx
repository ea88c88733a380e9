import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { OPERATIONAL_INTEGRATION_IMPORTER, PRELOADER_IMPORTER } from '#config/LauncherImages'
import { PageTitle } from '#shared/views/PageTitle'
import { Pressable } from '#shared/views/Pressable'
import { ResponsiveFontSize } from '../core/responsive'
import { surfaceColours } from '../core/surfaceColours'
import { CustomImageRender } from '../widgets/CustomImageRender'

type HeaderProps = { title: string; onBackPress: () => void }

/** Header of an in-app page on desktop; also draws the background image of the whole page. */
export const HeaderWithBackground = (header: HeaderProps) => (
  <>
    <CustomImageRender defaultImage={PRELOADER_IMPORTER.preloaderBG} resizeMode="cover" />
    <InAppHeader {...header} />
  </>
)

const InAppHeader = ({ title, onBackPress }: HeaderProps) => (
  <View style={styles.header}>
    <Pressable role="button" aria-label="Back" onPress={onBackPress} style={styles.back}>
      <CustomImageRender defaultImage={OPERATIONAL_INTEGRATION_IMPORTER.backArrow} style={styles.arrow} />
    </Pressable>
    <PageTitle title={title} style={[styles.title, { fontSize: ResponsiveFontSize(18) }]} onClose={onBackPress} />
  </View>
)

const styles = StyleSheet.create({
  header: {
    width: '100%',
    height: '8%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderColor: surfaceColours.border,
    backgroundColor: surfaceColours.popup,
  },
  back: {
    position: 'absolute',
    left: '1%',
    width: 48,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrow: { width: 20, height: 20 },
  title: { fontFamily: CUSTOM_FONT.bold, color: ColorPalettes.textColors.text_white },
})
