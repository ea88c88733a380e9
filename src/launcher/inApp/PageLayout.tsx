import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import { StaticKey } from '../core/StaticKey'
import { CustomAnimatedPage } from '../widgets/CustomAnimatedPage'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { HeaderWithBackground } from './HeaderWithBackground'
import { TitleheaderComponent } from './TitleheaderComponent'

export type PageLayoutProps = { title: string; onBackPress: () => void; children: ReactNode }

/** A full-screen page over the game, with a title and a back button. */
export const PageLayout = ({ title, onBackPress, children }: PageLayoutProps) => (
  <CustomAnimatedPage movement="open">
    <View style={styles.inner_container}>
      <CustomImageRender defaultImage={COMMON_IMPORTER.bg} resizeMode="stretch" />
      {StaticKey.IS_DESKTOP ? (
        <HeaderWithBackground title={title} onBackPress={onBackPress} />
      ) : (
        <TitleheaderComponent title={title} backbuttonhandler={onBackPress} />
      )}
      <View style={styles.content}>{children}</View>
    </View>
  </CustomAnimatedPage>
)

const styles = StyleSheet.create({
  inner_container: { width: '100%', height: '100%', backgroundColor: ColorPalettes.textColors.text_dark },
  content: { flex: 1, overflow: 'hidden' },
})
