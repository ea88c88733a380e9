import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { OPERATIONAL_INTEGRATION_IMPORTER } from '#config/LauncherImages'
import { PageTitle } from '#shared/views/PageTitle'
import { Pressable } from '#shared/views/Pressable'
import { TITLECOMPONENT } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { CustomImageRender } from '../widgets/CustomImageRender'

export type TitleheaderComponentProps = { title: string; backbuttonhandler: () => void }

/** Title bar of an in-app page, with a back button on the left. */
export const TitleheaderComponent = ({ title, backbuttonhandler }: TitleheaderComponentProps) => (
  <View style={styles.titleheader}>
    <Pressable role="button" aria-label="Back" onPress={backbuttonhandler} style={styles.backBtn}>
      <CustomImageRender defaultImage={OPERATIONAL_INTEGRATION_IMPORTER.backArrow} style={styles.backArrImg} />
    </Pressable>
    <View style={styles.titleHeader_Cont}>
      <View style={styles.titleInnerHeader_cont}>
        <PageTitle
          title={title}
          style={[styles.title, { fontSize: getFontSize(TITLECOMPONENT.titleHeader_txt) }]}
          onClose={backbuttonhandler}
        />
      </View>
    </View>
  </View>
)

const styles = StyleSheet.create({
  titleheader: { flexDirection: 'row', width: '100%', height: '7%', minHeight: 44 },
  backBtn: { width: '10%', minWidth: 44, height: '100%', alignItems: 'flex-end', justifyContent: 'center' },
  backArrImg: { width: '29%', height: '29%' },
  titleHeader_Cont: { flex: 1, height: '100%' },
  titleInnerHeader_cont: { marginLeft: '3%', width: '85%', height: '100%', justifyContent: 'center' },
  title: { fontFamily: CUSTOM_FONT.bold, color: ColorPalettes.textColors.text_white, textAlign: 'center' },
})
