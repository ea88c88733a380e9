import { View } from 'react-native'
import { LinearGradient } from '#platform/gradient'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { OpenTablesBar } from '#poker/game/controls/OpenTablesBar'
import { useHasOpenTables } from '#poker/game/controls/useHasOpenTables'
import { LobbyStyle } from './LobbyStyle'

const { bg_primary } = ColorPalettesProvider.lobby

/** The strip of open tables, which covers the bottom of the lobby's list. */
export function LobbyActiveTable() {
  if (!useHasOpenTables()) return null
  return (
    <View style={getLayoutStyle(LobbyStyle, 'activeTable_layer')} pointerEvents="box-none">
      <LinearGradient colors={[`${bg_primary}00`, bg_primary]} style={getLayoutStyle(LobbyStyle, 'activeTable_fade')} />
      <OpenTablesBar />
    </View>
  )
}
