import { useState } from 'react'
import { View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import plus from '#poker/customer_build_config/assets/images/game/portrait/plus.png'
import { ActiveTableStyle } from './ActiveTableStyle'
import { ActiveTableTile } from './ActiveTableTile'
import { passThrough } from './passThrough'

type ActiveTableProps = {
  loadingFrom: ActiveTableLoadingFrom
  onClick?: (record: ActiveTableModel) => void
  /** Only a table's header offers one more table. */
  onPlusPress?: () => void
  /** The tiles to draw, each at its usual place; without it all. */
  shows?: (record: ActiveTableModel) => boolean
}

const openTables = () => [...StaticKey.ACTIVE_TABLES_DATA]

/** The player's open tables side by side. */
export function ActiveTable({ loadingFrom, onClick, onPlusPress, shows }: ActiveTableProps) {
  const [tables, setTables] = useState(openTables)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.ON_ACTIVE_TABLE_UPDATE, () => setTables(openTables()))
  const isInLobby = loadingFrom === ActiveTableLoadingFrom.LOBBY
  const tiles = tables.map((record) => (
    <ActiveTableTile key={record.boardId} record={record} isInLobby={isInLobby} shows={shows} onClick={onClick} />
  ))
  if (isInLobby) return <View style={styleOf(ActiveTableStyle, 'strip')}>{tiles}</View>
  return (
    <View style={[styleOf(ActiveTableStyle, 'game_strip'), passThrough]}>
      {tiles}
      {tables.length < StaticKey.MAXIMUM_TABLES && (
        <View style={styleOf(ActiveTableStyle, 'plus')}>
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
