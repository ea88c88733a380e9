import { memo } from 'react'
import { Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { toScreenPoints } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { NetWinningModel } from '#poker/services/table/board/playerModel'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useEvent } from '#shared/useEvent'
import { formatAmount } from '../../chips/formatAmount'
import { useMoneyFormat } from '../../chips/useMoneyFormat'
import { scaleSize } from '../../layout/landscapeSizes'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getWonAmountPosition } from '../seatStyles'
import { useWinnerDisplay } from './useWinnerDisplay'

/** The amount that a player has won, which slides to its position. */
export const WinningMoveAmount = memo(function WinningMoveAmount({ table, seatIndex, isOwn }: SeatProps) {
  const money = useMoneyFormat(table)
  const { handleResults, result, progress } = useWinnerDisplay<NetWinningModel>(table)
  useEvent(table, `${PokerEventNames.NET_WINNING}_${seatIndex}`, handleResults)
  if (!result) return null
  const amount = formatAmount(result.amount, money)
  const isLowestSeat = seatIndex === 0
  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: getLayoutStyle(AmountStyle, isLowestSeat ? 'offsetsAtLowestSeat' : 'offsets'),
  })
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.2, 1] })
  return (
    <AnimatedView
      style={[
        getWonAmountPosition(isOwn, table.boardModel.players.length, seatIndex),
        { pointerEvents: 'none', zIndex: 13, transform: [{ translateY }, { scale }] },
      ]}
    >
      <Text
        numberOfLines={1}
        style={[getLayoutStyle(AmountStyle, 'text'), { fontSize: getAmountFontSize(amount) }]}
      >{`+ ${amount}`}</Text>
    </AnimatedView>
  )
})

/** Returns the font size for a won amount. Long amounts get a smaller size, so that they aren't cut off. */
function getAmountFontSize(amount: string) {
  const { length } = amount.replace(' ', '')
  if (length > 10) return getSeatFontSize({ p: 6.650244995, l: 11 })
  return length > 7 ? getSeatFontSize({ p: 7.980293994, l: 12 }) : getSeatFontSize({ p: 9.310342993, l: 13 })
}

const AmountStyle = createResponsiveSheet(() => {
  // The amount needs a background, because it can cover the felt, cards or the avatar.
  const text = {
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettesProvider.common.text_colors.balance_text,
    lineHeight: toScreenPoints(18),
    paddingHorizontal: toScreenPoints(8),
    borderRadius: toScreenPoints(9),
    backgroundColor: '#000000CC',
  }
  return {
    /** Vertical offsets from the layout position at the start and the end of the animation. Positive means lower. */
    p_offsets: [toScreenPoints(20), toScreenPoints(-22)],
    l_offsets: [-10, 0],
    p_text: text,
    l_text: { ...text, lineHeight: scaleSize(18), paddingHorizontal: scaleSize(8), borderRadius: scaleSize(9) },
    /**
     * At the lowest seat, the amount moves less, because there is little space between the hand number and the winner
     * ring.
     */
    p_offsetsAtLowestSeat: [toScreenPoints(20), toScreenPoints(-16)],
    l_offsetsAtLowestSeat: [-10, 0],
  }
})
