import { useState } from 'react'
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { OrientationSizes } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { useEvent } from '#shared/useEvent'
import plate from '#poker/customer_build_config/assets/images/game/portrait/balance_info.png'
import { onBBEmit } from '#poker/services/table/bigBlinds'
import type { PlayerNotes } from '#poker/services/table/board/playerModel'
import { maskOpponentPlayerName, validatePlayerName } from '#poker/core/formatText'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { BoardDecimalHandler } from '../../chips/BoardDecimalHandler'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'

/**
 * Returns the font size for the signed-in player's name. Long names get a smaller but still readable size. Capital
 * letters count as wider.
 */
function getOwnNameFontSize(name: string) {
  const ems = 0.585 * name.length + 0.105 * (name.match(/\p{Lu}/gu)?.length ?? 0)
  return getSeatFontSize({
    p: Math.min(8.889, Math.max(54 / ems, 6.32)),
    l: Math.min(13, Math.max(78 / ems, 9.5)),
  })
}

/**
 * The label with a player's name and stack. A tap has the same effect as on the avatar. With `environment.isShowBB`, a
 * tap on the player's own label switches between chips and big blinds instead.
 */
export function PlayerDetailsBalanceInfo({ onPress, ...seatProps }: SeatProps & { onPress: () => void }) {
  const { table, player } = seatProps
  const { seatModel, userName, chipModel, playerNotes } = player
  const isOwn = seatModel.isLoggedInUser
  const text = isOwn ? ownTextStyles : opponentTextStyles
  const name = validatePlayerName(isOwn ? userName : maskOpponentPlayerName(userName))
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      style={[getSeatPartStyle(isOwn, 'playerInfo'), styles.plate]}
    >
      <CustomImageRender defaultImage={plate} />
      <Text numberOfLines={1} style={[text.name, isOwn && { fontSize: getOwnNameFontSize(name) }]}>
        {name}
      </Text>
      <BoardDecimalHandler
        table={table}
        value={useShownStack(seatProps)}
        style={text.stack}
        containerStyle={styles.stack}
      />
      <NoteCorner {...playerNotes.info} letterStyle={text.note} />
      {chipModel.chipAction === ChipAction.FOLD && <View style={NameLabelStyle.shade} />}
      {isOwn && environment.isShowBB && <Pressable style={styles.full} onPress={() => onBBEmit(table.boardId)} />}
    </Pressable>
  )
}

/**
 * Returns the stack to display. A winner's stack grows when the seat shows the win, not when the server sends the
 * result.
 */
function useShownStack({ table, seatIndex, player }: SeatProps) {
  const { tempBetBalance } = player
  const [shown, show] = useState({ stack: tempBetBalance, serverStack: tempBetBalance })
  const showStack = (stack: number) => show({ stack, serverStack: stack })
  if (shown.serverStack !== tempBetBalance) showStack(tempBetBalance)
  useEvent(table, `${PokerEventNames.PLAYER_SEAT_BALANCE_UPDATE}_${seatIndex}`, ({ winningAmount }) => {
    // Don't go back to a lower stack if `tempBetBalance`, which includes all pots, is already displayed. That happens
    // when the player has bought chips.
    if (shown.stack !== player.tempBetBalance) show({ stack: winningAmount, serverStack: player.tempBetBalance })
  })
  // Show the full stack, because the hand may have ended before the last pot was shown.
  useEvent(table, `${PokerEventNames.UPDATE_SEAT}_${seatIndex}`, (updatedPlayer) =>
    showStack(updatedPlayer.tempBetBalance),
  )
  return shown.stack
}

/** Marks an opponent about whom the player has a note: the note's colour in the corner, and an "N" if it has text. */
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
  // The stack's box is slightly wider than the label, so that long amounts aren't cut off.
  stack: {
    position: 'absolute',
    top: '46%',
    left: '-6%',
    width: '112%',
    height: '46%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Follows the rounded corner of the label.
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

const NameLabelStyle = createResponsiveSheet(() => ({
  shade: {
    ...full,
    zIndex: 10,
    borderRadius: StaticKey.GAME_DIMENSION.width * 0.012,
    backgroundColor: ColorPalettesProvider.common.shadow_colors.shadow_80,
  },
}))

const createTextStyles = (nameSizes: OrientationSizes, stackSizes: OrientationSizes, noteSizes: OrientationSizes) =>
  createResponsiveSheet(() => {
    const { primary_text, balance_text } = ColorPalettesProvider.common.text_colors
    const bold = { fontFamily: CUSTOM_FONT.bold, textAlign: 'center' } as const
    return {
      name: {
        ...bold,
        position: 'absolute',
        top: '8%',
        // Keeps long names inside the label.
        width: '96%',
        fontSize: getSeatFontSize(nameSizes),
        color: primary_text,
      },
      stack: { ...bold, fontSize: getSeatFontSize(stackSizes), color: balance_text },
      note: {
        ...bold,
        position: 'absolute',
        left: '18%',
        bottom: 0,
        fontSize: getSeatFontSize(noteSizes),
        color: primary_text,
      },
    } satisfies Record<string, TextStyle>
  })
const ownTextStyles = createTextStyles({ p: 8.889, l: 13 }, { p: 7.5409, l: 11 }, { p: 6.9, l: 10 })
const opponentTextStyles = createTextStyles({ p: 7.5409, l: 11 }, { p: 6.6509, l: 11 }, { p: 5.31, l: 10 })
