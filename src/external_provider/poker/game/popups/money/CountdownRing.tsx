import { View } from 'react-native'
import { ClosingRing } from '#platform/closingRing'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import CountdownAnimation from '#poker/customer_build_config/animations/CountdownAnimation.json'
import { PopupText } from '../PopupText'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type CountdownRingProps = {
  seconds: number
  total: number
  /** Remaining seconds when the ring started moving. 0 if it hasn't started. */
  ringFrom: number
}

/**
 * Shows the remaining seconds inside a ring that disappears smoothly, although `seconds` only changes once a second.
 */
export const CountdownRing = ({ seconds, total, ringFrom }: CountdownRingProps) => (
  <View role="timer" style={getLayoutStyle(MoneyPopupStyles, 'ring')}>
    <ClosingRing
      key={ringFrom}
      document={CountdownAnimation}
      totalSeconds={total}
      secondsLeft={ringFrom || total}
      isWaiting={ringFrom === 0}
    />
    <PopupText isBold colour="money" size={{ p: 10.64039199, l: 18 }}>
      {seconds}
    </PopupText>
  </View>
)
