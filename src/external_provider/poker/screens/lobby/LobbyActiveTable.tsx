import { View } from 'react-native'
import { LinearGradient } from '#platform/gradient'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { styleOf } from '#poker/core/styleOf'
import { OpenTablesBar } from '#poker/game/controls/OpenTablesBar'
import { useOpenTables } from '#poker/game/controls/useOpenTables'
import { LobbyStyle } from './LobbyStyle'

const { bg_primary } = ColorPalettesProvider.lobby

/** The open tables, over the end of the list. */
export function LobbyActiveTable() {
  if (!useOpenTables()) return null
  return (
    <View style={styleOf(LobbyStyle, 'activeTable_layer')} pointerEvents="box-none">
      <LinearGradient colors={[`${bg_primary}00`, bg_primary]} style={styleOf(LobbyStyle, 'activeTable_fade')} />
      <OpenTablesBar />
    </View>
  )
}
