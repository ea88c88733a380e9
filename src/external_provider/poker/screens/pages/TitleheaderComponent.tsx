import { StyleSheet, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { OPERATIONAL_INTEGRATION_IMPORTER } from '#config/LauncherImages'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { PageTitle } from '#shared/views/PageTitle'
import { Pressable } from '#shared/views/Pressable'

type TitleheaderComponentProps = { title: string; backbuttonhandler: () => void }

/** Title bar of an operator's page, with a back button on the left. */
export const TitleheaderComponent = ({ title, backbuttonhandler }: TitleheaderComponentProps) => (
  <View style={styles.bar}>
    <Pressable role="button" aria-label="Back" onPress={backbuttonhandler} style={styles.back}>
      <CustomImageRender defaultImage={OPERATIONAL_INTEGRATION_IMPORTER.backArrow} style={styles.arrow} />
    </Pressable>
    <View style={styles.middle}>
      <PageTitle
        title={title}
        style={[styles.title, { fontSize: ResponsiveFontSize(12) }]}
        onClose={backbuttonhandler}
      />
    </View>
  </View>
)

const styles = StyleSheet.create({
  bar: { width: '100%', height: '7%', minHeight: 44, justifyContent: 'center' },
  back: { position: 'absolute', left: 0, width: 52, height: '100%', alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 16, height: 16 },
  middle: { marginHorizontal: 52 },
  title: {
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettesProvider.common.text_colors.primary_text,
    textAlign: 'center',
  },
})
