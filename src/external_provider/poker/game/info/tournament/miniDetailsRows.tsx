import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { Pressable } from '#shared/views/Pressable'
import { rowTextStyle } from './rowTextStyle'

type MiniDetailsRowProps<List extends 'players' | 'prizes' | 'tables'> = { tdata: MiniDetailsModel[List][number] }

export const MiniDetailsEntriesRowRenderer = memo(function MiniDetailsEntriesRowRenderer({
  tdata,
}: MiniDetailsRowProps<'players'>) {
  const isOwn = tdata.userName === StaticKey.PROFILE_INFO_DATA?.username
  return (
    <View style={[styles.row, isOwn && styles.ownRow]}>
      <Text style={[rowTextStyle(), { width: '23%' }]}>{tdata.rank}</Text>
      <Text numberOfLines={1} style={[rowTextStyle(), { width: '50%' }]}>
        {tdata.userName}
      </Text>
      <Text style={[rowTextStyle(), { width: '25%' }]}>{tdata.amount}</Text>
    </View>
  )
})

export const MiniDetailsPrizesRenderer = memo(({ tdata }: MiniDetailsRowProps<'prizes'>) => (
  <View style={styles.row}>
    <Text style={[rowTextStyle(), { width: '25%' }]}>{tdata.rank}</Text>
    <Text style={[rowTextStyle(), { width: '75%' }]}>{tdata.value}</Text>
  </View>
))

type TablesRowProps = MiniDetailsRowProps<'tables'> & { onTablePress: (tableId: number) => void }

/** A row about one of the tournament's tables. Dimmed if the table isn't in play, disabled if no players are seated. */
export const MiniDetailsTablesRenderer = ({ tdata, onTablePress }: TablesRowProps) => (
  <Pressable
    role="button"
    aria-label={`Table ${tdata.tableName}`}
    disabled={tdata.currentPlayerCount === 0}
    onPress={() => onTablePress(tdata.tableId)}
    style={[styles.row, tdata.status === 0 && styles.waiting]}
  >
    <View style={styles.cell}>
      <Text style={[rowTextStyle(), styles.number]}>{`#${tdata.tableName}`}</Text>
    </View>
    <View style={[styles.cell, styles.players]}>
      <CustomImageRender defaultImage={TOURNAMENT_DETAILS_ICONS.activeUser} style={styles.icon} />
      <Text style={rowTextStyle()}>{tdata.currentPlayerCount}</Text>
    </View>
    <Text style={[rowTextStyle(), { width: '46%' }]}>{`${tdata.smallestStake}/${tdata.largestStake}`}</Text>
    <CustomImageRender defaultImage={TOURNAMENT_DETAILS_ICONS.dropDownArrow} style={[styles.icon, styles.next]} />
  </Pressable>
)

const { popups } = ColorPalettesProvider

const styles = StyleSheet.create({
  row: {
    height: 35,
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.7,
    borderColor: popups.border_color,
  },
  ownRow: { backgroundColor: popups.row_highlight_bg },
  waiting: { opacity: 0.2 },
  cell: { width: '22%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  players: { gap: 4 },
  number: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: popups.border_color,
    backgroundColor: popups.primary_bg,
  },
  icon: { width: 16, height: 16 },
  next: { transform: [{ rotate: '-90deg' }] },
})
