import { useState } from 'react'
import { Text, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#poker/core/useEvent'
import CountdownAnimation from '#poker/customer_build_config/animations/CountdownAnimation.json'
import type { BuyInInfo } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { CustomLottie } from '#shared/views/CustomLottie'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type TimerComponentProps = { table: GameDataService; info: Pick<BuyInInfo, 'timer' | 'totalTimer'> }

/** Seconds that the seat is still held. The session counts them; the ring runs by itself from the first one. */
export function TimerComponent({ table, info }: TimerComponentProps) {
  const { totalTimer } = info
  const [seconds, setSeconds] = useState(info.timer || totalTimer)
  const [ringFrom, startRing] = useState(seconds < totalTimer ? seconds : 0)
  useEvent(table, PokerEventNames.BUY_IN_TIMER_UPDATE, (left: number) => {
    setSeconds(left)
    startRing((from) => from || left)
  })
  return (
    <View style={styleOf(MoneyPopupStyles, 'timer')}>
      <CustomLottie
        lottieFile={CountdownAnimation}
        currentValue={ringFrom}
        totalValue={totalTimer}
        duration={ringFrom}
      />
      <Text role="timer" style={styleOf(MoneyPopupStyles, 'seconds')}>
        {seconds}
      </Text>
    </View>
  )
}
