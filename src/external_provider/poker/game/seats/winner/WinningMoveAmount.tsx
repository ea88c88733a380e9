import { memo } from 'react'
import { Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { points } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import type { NetWinningModel } from '#poker/services/table/board/playerModel'
import { responsiveSheet } from '#shared/responsiveSheet'
import { useEvent } from '#shared/useEvent'
import { amountText } from '../../chips/amountText'
import { useMoney } from '../../chips/useMoney'
import { u } from '../../layout/sideways'
import type { SeatProps } from '../SeatProps'
import { seatFontSize, wonAmountPlace } from '../seatStyles'
import { useWinnerDisplay } from './useWinnerDisplay'

/** What the hand has brought the player, rising to its place. */
export const WinningMoveAmount = memo(function WinningMoveAmount({ table, seatIndex, isOwn }: SeatProps) {
  const money = useMoney(table)
  const { hear, result, height } = useWinnerDisplay<NetWinningModel>(table)
  useEvent(table, `${PokerEventNames.NET_WINNING}_${seatIndex}`, hear)
  if (!result) return null
  const amount = amountText(result.amount, money)
  const isBelow = seatIndex === 0
  const translateY = height.interpolate({
    inputRange: [0, 1],
    outputRange: styleOf(AmountStyle, isBelow ? 'wayBelow' : 'way'),
  })
  const scale = height.interpolate({ inputRange: [0, 1], outputRange: [0.2, 1] })
  return (
    <AnimatedView
      style={[
        wonAmountPlace(isOwn, table.boardModel.players.length, seatIndex),
        { pointerEvents: 'none', zIndex: 13, transform: [{ translateY }, { scale }] },
      ]}
    >
      <Text
        numberOfLines={1}
        style={[styleOf(AmountStyle, isBelow ? 'textBelow' : 'text'), { fontSize: fontSizeOf(amount) }]}
      >{`+ ${amount}`}</Text>
    </AnimatedView>
  )
})

/** A long amount is written smaller, or its last figures would be cut off. */
function fontSizeOf(amount: string) {
  const { length } = amount.replace(' ', '')
  if (length > 10) return seatFontSize({ p: 6.650244995, l: 11 })
  return length > 7 ? seatFontSize({ p: 7.980293994, l: 12 }) : seatFontSize({ p: 9.310342993, l: 13 })
}

const AmountStyle = responsiveSheet(() => {
  const text = { fontFamily: CUSTOM_FONT.bold, color: ColorPalettesProvider.common.text_colors.balance_text }
  const onPlate = {
    ...text,
    lineHeight: points(18),
    paddingHorizontal: points(8),
    borderRadius: points(9),
    backgroundColor: '#000000CC',
  }
  const onLargePlate = { ...onPlate, lineHeight: u(18), paddingHorizontal: u(8), borderRadius: u(9) }
  return {
    /** Where it comes from and where it stays, downwards from its place. */
    p_way: [points(20), points(-25)],
    l_way: [-10, 0],
    p_text: text,
    // There it lies on felt, cards or the avatar.
    l_text: onLargePlate,
    /** Over the lowest seat there is little room between the number of the hand and the winner's ring. */
    p_wayBelow: [points(20), points(-16)],
    l_wayBelow: [-10, 0],
    p_textBelow: onPlate,
    l_textBelow: onLargePlate,
  }
})
