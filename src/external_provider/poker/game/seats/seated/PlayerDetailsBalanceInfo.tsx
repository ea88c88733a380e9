import { useState } from 'react'
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PhoneSizes } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { useEvent } from '#shared/useEvent'
import plate from '#poker/customer_build_config/assets/images/game/portrait/balance_info.png'
import { onBBEmit } from '#poker/services/table/bigBlinds'
import type { PlayerNotes } from '#poker/services/table/board/playerModel'
import { maskOpponentPlayerName, validatePlayerName } from '#poker/core/shortTexts'
import { responsiveSheet } from '#shared/responsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { BoardDecimalHandler } from '../../chips/BoardDecimalHandler'
import type { SeatProps } from '../SeatProps'
import { seatFontSize, seatStyle } from '../seatStyles'

/** A long name shrinks as far as it can be read; capitals are wider. */
function ownNameSize(name: string) {
  const ems = 0.585 * name.length + 0.105 * (name.match(/\p{Lu}/gu)?.length ?? 0)
  return seatFontSize({
    p: Math.min(8.889, Math.max(54 / ems, 6.32)),
    l: Math.min(13, Math.max(78 / ems, 9.5)),
  })
}

/** The plate with name and stack. A tap on it is one on the player. */
export function PlayerDetailsBalanceInfo({ onPress, ...seat }: SeatProps & { onPress: () => void }) {
  const { table, player } = seat
  const { seatModel, userName, chipModel, playerNotes } = player
  const isOwn = seatModel.isLoggedInUser
  const text = isOwn ? ownTexts : texts
  const name = validatePlayerName(isOwn ? userName : maskOpponentPlayerName(userName))
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      style={[seatStyle(isOwn, 'playerInfo'), styles.plate]}
    >
      <CustomImageRender defaultImage={plate} />
      <Text numberOfLines={1} style={[text.name, isOwn && { fontSize: ownNameSize(name) }]}>
        {name}
      </Text>
      <BoardDecimalHandler table={table} value={useStack(seat)} style={text.stack} containerStyle={styles.stack} />
      <NoteCorner {...playerNotes.info} letterStyle={text.note} />
      {chipModel.chipAction === ChipAction.FOLD && <View style={PlateStyle.shade} />}
      {isOwn && environment.isShowBB && <Pressable style={styles.full} onPress={() => onBBEmit(table.boardId)} />}
    </Pressable>
  )
}

/** The stack of a winner grows with each pot he is shown to win, not when the server says who has won. */
function useStack({ table, seatIndex, player }: SeatProps) {
  const { tempBetBalance } = player
  const [shown, show] = useState({ stack: tempBetBalance, record: tempBetBalance })
  const follow = (stack: number) => show({ stack, record: stack })
  if (shown.record !== tempBetBalance) follow(tempBetBalance)
  useEvent(table, `${PokerEventNames.PLAYER_SEAT_BALANCE_UPDATE}_${seatIndex}`, ({ winningAmount }) => {
    // The record holds the last pot too by now. All of it is in sight once he has bought chips, and stays so.
    if (shown.stack !== player.tempBetBalance) show({ stack: winningAmount, record: player.tempBetBalance })
  })
  // The hand may end before its last pot was shown.
  useEvent(table, `${PokerEventNames.UPDATE_SEAT}_${seatIndex}`, (news) => follow(news.tempBetBalance))
  return shown.stack
}

/** The player's own note about another one: its colour in the corner, and a letter when it says something. */
function NoteCorner({ color, message, letterStyle }: PlayerNotes['info'] & { letterStyle: TextStyle }) {
  if (!color && !message) return null
  return (
    <View style={styles.corner}>
      <View style={[styles.triangle, { backgroundColor: color || 'transparent' }]} />
      {!!message && <Text style={letterStyle}>N</Text>}
    </View>
  )
}

const full: ViewStyle = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' }
const styles = StyleSheet.create({
  full,
  plate: { zIndex: 12 },
  // Rather over the edges of the plate than cut.
  stack: {
    position: 'absolute',
    top: '46%',
    left: '-6%',
    width: '112%',
    height: '46%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  // As round as the plate.
  corner: {
    position: 'absolute',
    left: '1%',
    bottom: '2%',
    width: '20%',
    height: '50%',
    overflow: 'hidden',
    borderBottomLeftRadius: 8,
  },
  triangle: {
    position: 'absolute',
    left: '-60%',
    bottom: '-60%',
    width: '120%',
    height: '120%',
    transform: [{ rotate: '-45deg' }],
  },
})

const PlateStyle = responsiveSheet(() => ({
  shade: {
    ...full,
    zIndex: 10,
    borderRadius: StaticKey.GAME_DIMENSION.width * 0.012,
    backgroundColor: ColorPalettesProvider.common.shadow_colors.shadow_80,
  },
}))

const plateTexts = (name: PhoneSizes, stack: PhoneSizes, note: PhoneSizes) =>
  responsiveSheet(() => {
    const { primary_text, balance_text } = ColorPalettesProvider.common.text_colors
    const bold = { fontFamily: CUSTOM_FONT.bold, textAlign: 'center' } as const
    return {
      name: {
        ...bold,
        position: 'absolute',
        top: '8%',
        // A long one ends within the plate.
        width: '96%',
        fontSize: seatFontSize(name),
        color: primary_text,
      },
      stack: { ...bold, fontSize: seatFontSize(stack), color: balance_text },
      note: {
        ...bold,
        position: 'absolute',
        left: '18%',
        bottom: 0,
        fontSize: seatFontSize(note),
        color: primary_text,
      },
    } satisfies Record<string, TextStyle>
  })
const ownTexts = plateTexts({ p: 8.889, l: 13 }, { p: 7.5409, l: 11 }, { p: 6.9, l: 10 })
const texts = plateTexts({ p: 7.5409, l: 11 }, { p: 6.6509, l: 11 }, { p: 5.31, l: 10 })
