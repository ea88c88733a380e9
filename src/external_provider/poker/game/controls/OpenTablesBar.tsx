import { View, type ViewStyle } from 'react-native'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints } from '#poker/core/pageSizes'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { ActiveTable } from './ActiveTable'
import { tableStripHeight } from './tableStripHeight'

const { bg_primary, bg_secondary } = ColorPalettesProvider.lobby

/** The table strip at the bottom of the lobby and the tournament page. A tap on a tile leads back to that table. */
export const OpenTablesBar = () => (
  <View style={styles.background}>
    <View style={styles.bar}>
      <ActiveTable
        loadingFrom={ActiveTableLoadingFrom.LOBBY}
        onClick={(table) => getLobbyClient()?.changeActiveTableModelData(table)}
      />
    </View>
  </View>
)

const styles = createResponsiveSheet(() => ({
  background: {
    paddingBottom: toPagePoints(8),
    paddingHorizontal: 1,
    backgroundColor: bg_primary,
  } satisfies ViewStyle,
  bar: {
    height: tableStripHeight(),
    borderWidth: 1,
    borderRadius: toPagePoints(7),
    borderColor: ColorPalette.accents.line,
    backgroundColor: bg_secondary,
  } satisfies ViewStyle,
}))
