import { Animated } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { NetWinningModel } from '#poker/services/table/boardModel'
import { responsiveSheet } from '#shared/responsiveSheet'
import { amountText } from '../../chips/amountText'
import { useMoney } from '../../chips/useMoney'
import type { SeatProps } from '../SeatProps'
import { seatFontSize, seatStyle } from '../seatStyles'
import { useWinnerDisplay } from './useWinnerDisplay'

/** What the hand has brought the player, rising above his seat. */
export function WinningMoveAmount({ table, seatIndex, player }: SeatProps) {
  const money = useMoney(table)
  const { result, height } = useWinnerDisplay<NetWinningModel>(table, `${PokerEventNames.NET_WINNING}_${seatIndex}`)
  if (!result) return null
  const translateY = height.interpolate({ inputRange: [0, 1], outputRange: [20, -25] })
  const scale = height.interpolate({ inputRange: [0, 1], outputRange: [0.2, 1] })
  return (
    <AnimatedView
      style={[
        seatStyle(player.seatModel.isLoggedInUser, 'winAmount'),
        { pointerEvents: 'none', zIndex: 13, transform: [{ translateY }, { scale }] },
      ]}
    >
      <Animated.Text
        numberOfLines={1}
        style={AmountStyle.text}
      >{`+ ${amountText(result.amount, money)}`}</Animated.Text>
    </AnimatedView>
  )
}

const AmountStyle = responsiveSheet(() => ({
  text: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: seatFontSize(9.310342993),
    color: ColorPalettesProvider.common.text_colors.balance_text,
  },
}))
