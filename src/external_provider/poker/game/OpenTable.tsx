import { useEffect, useReducer, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#poker/core/useEvent'
import { GameDataService } from '#poker/services/table/GameDataService'
import { CustomButton } from './popups/CustomButton'

const { common } = ColorPalettesProvider
const { primary_text, secondary_text } = common.text_colors

/** One open table: what is played there, who sits there, and the way out. */
export function OpenTable({ record }: { record: ActiveTableModel }) {
  const { boardId, serverURL, roomId } = record
  const [table] = useState(() => GameDataService.getInstance(boardId))
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useEvent(table, PokerEventNames.BOARD_RESPONSE_UPDATE, redraw)
  useEffect(() => table.createSocketConnection(boardId, serverURL), [table, boardId, serverURL])

  const seats = table.boardModel.players
  const taken = seats.filter(({ seatModel }) => seatModel.isSeatTaken).length
  return (
    <View style={[styles.table, record.active && styles.inFront]}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {record.tournamentName}
        </Text>
        <Text style={styles.details}>{`Blinds ${record.smallBlind}/${record.bigBlind}`}</Text>
        <Text style={styles.details}>
          {seats.length ? `${taken} of ${seats.length} seats taken` : 'Taking you there...'}
        </Text>
      </View>
      <CustomButton
        data={{
          buttonText: 'Exit Table',
          backgroundColor: common.disable_btn,
          textStyle: { color: primary_text },
          potraitButtonHeight: 0.0541871921,
          callbackMethod: () => void table.sendExitTableRequest(roomId, boardId),
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  table: {
    width: '93%',
    flexDirection: 'row',
    alignItems: 'center',
    padding: 16,
    gap: 12,
    borderRadius: 9,
    borderWidth: 1,
    borderColor: common.border_color,
    backgroundColor: common.row_bg,
  },
  inFront: { borderColor: '#9A4FC9' },
  words: { flex: 1, gap: 4 },
  name: { fontFamily: CUSTOM_FONT.bold, fontSize: 16, color: primary_text },
  details: { fontFamily: CUSTOM_FONT.regular, fontSize: 13, color: secondary_text },
})
