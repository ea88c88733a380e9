import { useReducer } from 'react'
import { View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { useIsVisible } from '#shared/views/visibility'
import plus from '#poker/customer_build_config/assets/images/game/portrait/plus.png'
import { ActiveTableStyle } from './ActiveTableStyle'
import { ActiveTableTile } from './ActiveTableTile'
import { passThrough } from './passThrough'

type ActiveTableProps = {
  loadingFrom: ActiveTableLoadingFrom
  onClick?: (record: ActiveTableModel) => void
  /** Called when the player taps "+" to look for another table. Only the table header has this button. */
  onPlusPress?: () => void
  /** Returns whether to draw a table's tile; a hidden tile leaves its space empty. By default, all tiles are drawn. */
  shouldShow?: (record: ActiveTableModel) => boolean
}

/** The table strip, with a tile for each of the player's open tables. */
export function ActiveTable({ loadingFrom, onClick, onPlusPress, shouldShow }: ActiveTableProps) {
  // Each open table shows its own copy of the strip. A hidden table's copy is only updated when the table becomes
  // visible.
  const isVisible = useIsVisible()
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.ON_ACTIVE_TABLE_UPDATE, () => isVisible && redraw())
  const tables = StaticKey.ACTIVE_TABLES_DATA
  const isInLobby = loadingFrom === ActiveTableLoadingFrom.LOBBY
  const tiles = tables.map((record) => (
    <ActiveTableTile
      key={record.boardId}
      record={record}
      isInLobby={isInLobby}
      shouldShow={shouldShow}
      onClick={onClick}
    />
  ))
  if (isInLobby) return <View style={getLayoutStyle(ActiveTableStyle, 'strip')}>{tiles}</View>
  return (
    <View style={[getLayoutStyle(ActiveTableStyle, 'game_strip'), passThrough]}>
      {tiles}
      {tables.length < StaticKey.MAXIMUM_TABLES && (
        <View style={getLayoutStyle(ActiveTableStyle, 'plus')}>
          {onPlusPress && (
            <AnimatedButton accessibilityLabel="Open another table" onButtonPressed={onPlusPress}>
              <CustomImageRender defaultImage={plus} />
            </AnimatedButton>
          )}
        </View>
      )}
    </View>
  )
}
