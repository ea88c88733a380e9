import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { useViewState } from '#shared/useViewState'
import { keptValues } from '#shared/keptValues'
import { ExternalScreen } from '#shared/views/ExternalScreen'
import { ExternalWindowController } from './ExternalWindowController'
import { TitleheaderComponent } from './TitleheaderComponent'

const { primary_bg } = ColorPalettesProvider.common

/** The operator's page that is open over the poker screens, if any. */
export function ExternalWindowHandling() {
  const [pages] = useState(() => new ExternalWindowController(() => keptValues.getData('LoginInfo')))
  const { show, link, linkKey } = useViewState(pages.view)
  useEffect(() => pages.start(), [pages])
  if (!show) return null
  return (
    <View style={styles.page}>
      <TitleheaderComponent title={linkKey.toUpperCase()} backbuttonhandler={pages.handleBack} />
      <ExternalScreen link={link} background={primary_bg} />
    </View>
  )
}

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, backgroundColor: primary_bg } })
