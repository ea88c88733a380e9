import { useLayoutEffect, useState } from 'react'
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { debounce } from 'throttle-debounce'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import sitHere from '#poker/customer_build_config/assets/images/game/portrait/sit_here_arrow.png'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { getBoardSize } from '../../layout/boardGeometry'
import type { SeatProps } from '../SeatProps'
import { takeSeatAction } from './takeSeatAction'
import { getSeatFontSize } from '../seatStyles'

/** Time in milliseconds within which several taps on a seat count as one. */
const COMBINE_TAPS_MS = 500

/** Combines several taps into one request, which is sent even if the player leaves or another player takes the seat. */
function createTapCombiner(table: SeatProps['table']) {
  let tappedSeat: PlayerModel | undefined
  const requestSeat = () => {
    const seat = tappedSeat
    tappedSeat = undefined
    if (seat && !seat.seatModel.isDisableSeat) takeSeatAction(table, seat)
  }
  const requestSeatLater = debounce(COMBINE_TAPS_MS, requestSeat)
  return {
    onTap: (seat: PlayerModel) => {
      tappedSeat = seat
      requestSeatLater()
    },
    /** Sends a pending request immediately, because the table stops receiving events after the player leaves. */
    requestPendingSeat: () => {
      requestSeatLater.cancel({ upcomingOnly: true })
      requestSeat()
    },
  }
}

/** A seat without a player: free, unavailable, or reserved for a player who is buying in. */
export function TakeSeat({ table, player }: Pick<SeatProps, 'table' | 'player'>) {
  const { isTakeSeat, isSeatTaken, isEmpty, isReserved } = player.seatModel
  const [tapCombiner] = useState(() => createTapCombiner(table))
  useLayoutEffect(() => tapCombiner.requestPendingSeat, [tapCombiner])
  const isOffered = isTakeSeat && !isSeatTaken
  return (
    <View style={getLayoutStyle(TakeSeatStyle, 'box')}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isOffered ? `Take seat ${player.tableIndex + 1}` : undefined}
        growth={1.1}
        disabled={isEmpty || isReserved}
        onPress={() => tapCombiner.onTap(player)}
        style={({ pressed }) => [TakeSeatStyle.face, !isOffered && styles.withText, pressed && styles.pressed]}
      >
        {isOffered ? (
          <CustomImageRender defaultImage={sitHere} style={TakeSeatStyle.arrow} />
        ) : (
          <Text style={TakeSeatStyle.text}>{isEmpty ? 'Empty' : 'Reserved'}</Text>
        )}
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6, transform: [{ scale: 0.94 }] },
  /** In a small window, lets the button grow with its text. */
  withText: { width: 'auto', minWidth: '100%', alignSelf: 'center', paddingHorizontal: 4 },
})

const TakeSeatStyle = createResponsiveSheet(() => ({
  p_box: {
    position: 'absolute',
    left: '21%',
    top: '10.66667%',
    width: '58.41121%',
    height: '41.66667%',
  } as ViewStyle,
  l_box: { position: 'absolute', left: '17%', top: '9%', width: '66%', height: '47%' } as ViewStyle,
  d_box: {
    position: 'absolute',
    left: '24.8%',
    top: '36.571428571%',
    width: '50%',
    height: '35.714285714%',
  } as ViewStyle,
  face: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: getBoardSize().height,
    borderWidth: getBoardSize().height * 0.002514669,
    borderColor: ColorPalettesProvider.game.border_color,
    backgroundColor: ColorPalettesProvider.game.take_seat_btn_bg,
  } as ViewStyle,
  arrow: { width: '100%', height: '55%' } as ViewStyle,
  text: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getSeatFontSize({ p: 5.4, l: 10 }),
    color: ColorPalettesProvider.common.text_colors.primary_text,
    textAlign: 'center',
  } as TextStyle,
}))
