import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ExternalScreen } from '#shared/views/ExternalScreen'
import type { ExternalPageRecord } from './ExternalWindowController'
import { TitleheaderComponent } from './TitleheaderComponent'

const { primary_bg } = ColorPalettesProvider.common

/** One of the operator's web pages, below a title bar. */
export const ExternalPage = ({ link, linkKey, onBack }: ExternalPageRecord & { onBack: () => void }) => (
  <View style={styles.page}>
    <TitleheaderComponent title={linkKey.toUpperCase()} backbuttonhandler={onBack} />
    <ExternalScreen link={link} background={primary_bg} />
  </View>
)

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, backgroundColor: primary_bg } })
