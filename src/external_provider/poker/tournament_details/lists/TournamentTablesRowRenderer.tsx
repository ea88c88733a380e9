import { memo } from 'react'
import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import type { TableRow } from '#poker/services/tournament/detailsModel'
import { Pressable } from '#shared/views/Pressable'
import { getColumnWidth } from './ListHeading'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

type TournamentTablesRowProps = TableRow & { onTablePressed: (tableId: number) => void }

/** A table's row. If `status` is 0, the table isn't in play, so the row is dimmed and disabled. */
export const TournamentTablesRowRenderer = memo(({ onTablePressed, ...tdata }: TournamentTablesRowProps) => (
  <Pressable
    role="button"
    aria-label={`Watch ${tdata.tableName}`}
    disabled={tdata.status === 0}
    onPress={() => onTablePressed(tdata.tableId)}
    style={[styles.row, tdata.status === 0 && styles.inactive]}
  >
    <Text numberOfLines={1} style={[styles.cell, getColumnWidth('tables', 0)]}>
      {tdata.tableName}
    </Text>
    <View style={[styles.players, getColumnWidth('tables', 1)]}>
      <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.list_player} style={styles.icon} />
      <Text style={styles.cell}>{tdata.currentPlayerCount}</Text>
    </View>
    <Text numberOfLines={1} style={[styles.cell, getColumnWidth('tables', 2)]}>
      {`${formatKLCValue(tdata.smallestStake)} / ${formatKLCValue(tdata.largestStake)}`}
    </Text>
    <CustomImageRender defaultImage={LOBBY_HEADER.bakBtnImg} style={styles.arrow} imageStyle={styles.arrowImage} />
  </Pressable>
))
