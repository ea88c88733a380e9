import { View, type ViewStyle } from 'react-native'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pagePoints } from '#poker/core/pageSizes'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { lobbyClient } from '#poker/services/lobby/DataService'
import { responsiveSheet } from '#shared/responsiveSheet'
import { ActiveTable } from './ActiveTable'
import { stripHeight } from './stripHeight'

const { bg_primary, bg_secondary } = ColorPalettesProvider.lobby

/** The way back to the open tables, at the foot of the lobby's pages. */
export const OpenTablesBar = () => (
  <View style={styles.ground}>
    <View style={styles.bar}>
      <ActiveTable
        loadingFrom={ActiveTableLoadingFrom.LOBBY}
        onClick={(table) => lobbyClient()?.changeActiveTableModelData(table)}
      />
    </View>
  </View>
)

const styles = responsiveSheet(() => ({
  ground: {
    paddingBottom: pagePoints(8),
    paddingHorizontal: 1,
    backgroundColor: bg_primary,
  } satisfies ViewStyle,
  bar: {
    height: stripHeight(),
    borderWidth: 1,
    borderRadius: pagePoints(7),
    borderColor: ColorPalette.accents.line,
    backgroundColor: bg_secondary,
  } satisfies ViewStyle,
}))
