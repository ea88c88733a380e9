import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ExternalScreen } from '#shared/views/ExternalScreen'
import type { ExternalPageRecord } from './ExternalWindowController'
import { TitleheaderComponent } from './TitleheaderComponent'

const { primary_bg } = ColorPalettesProvider.common

/** A page of the operator under its title. */
export const ExternalPage = ({ link, linkKey, onBack }: ExternalPageRecord & { onBack: () => void }) => (
  <View style={styles.page}>
    <TitleheaderComponent title={linkKey.toUpperCase()} backbuttonhandler={onBack} />
    <ExternalScreen link={link} background={primary_bg} />
  </View>
)

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, backgroundColor: primary_bg } })
