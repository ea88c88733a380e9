import { View } from 'react-native'
import { ClosingRing } from '#platform/closingRing'
import { styleOf } from '#poker/core/styleOf'
import CountdownAnimation from '#poker/customer_build_config/animations/CountdownAnimation.json'
import { PopupText } from '../PopupText'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type CountdownRingProps = {
  seconds: number
  total: number
  /** With how many seconds left the ring has begun to run; 0 while it waits. */
  ringFrom: number
}

/** Seconds in a ring that runs out by itself, between the announcements too. */
export const CountdownRing = ({ seconds, total, ringFrom }: CountdownRingProps) => (
  <View role="timer" style={styleOf(MoneyPopupStyles, 'ring')}>
    <ClosingRing
      key={ringFrom}
      document={CountdownAnimation}
      total={total}
      left={ringFrom || total}
      isWaiting={ringFrom === 0}
    />
    <PopupText isBold colour="money" size={{ p: 10.64039199, l: 18 }}>
      {seconds}
    </PopupText>
  </View>
)
