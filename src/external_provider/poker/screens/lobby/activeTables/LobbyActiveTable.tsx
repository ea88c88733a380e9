import { View } from 'react-native'
import { LinearGradient } from '#platform/gradient'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { styleOf } from '#poker/core/styleOf'
import { ActiveTable } from '#poker/game/controls/ActiveTable'
import { lobbyClient } from '#poker/services/lobby/DataService'
import { LobbyStyle } from '../LobbyStyle'
import { useOpenTables } from './useOpenTables'

const { bg_primary } = ColorPalettesProvider.lobby

const changeActiveTable = (table: ActiveTableModel) => lobbyClient()?.changeActiveTableModelData(table)

/** The way back to the open tables, over the end of the list. */
export function LobbyActiveTable() {
  if (!useOpenTables()) return null
  return (
    <View style={styleOf(LobbyStyle, 'activeTable_layer')} pointerEvents="box-none">
      <LinearGradient colors={[`${bg_primary}00`, bg_primary]} style={styleOf(LobbyStyle, 'activeTable_fade')} />
      <View style={styleOf(LobbyStyle, 'activeTable_ground')}>
        <View style={styleOf(LobbyStyle, 'activeTable')}>
          <ActiveTable loadingFrom={ActiveTableLoadingFrom.LOBBY} onClick={changeActiveTable} />
        </View>
      </View>
    </View>
  )
}
