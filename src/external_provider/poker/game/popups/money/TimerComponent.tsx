import { useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import type { BuyInInfo } from '#poker/services/table/board/tableInfo'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { CountdownRing } from './CountdownRing'

type TimerComponentProps = { table: GameDataService; info: Pick<BuyInInfo, 'timer' | 'totalTimer'> }

/** Shows how long the seat stays reserved. The seconds come from the table's session. */
export function TimerComponent({ table, info }: TimerComponentProps) {
  const { totalTimer } = info
  const [seconds, setSeconds] = useState(info.timer || totalTimer)
  const [ringFrom, setRingFrom] = useState(seconds < totalTimer ? seconds : 0)
  useEvent(table, PokerEventNames.BUY_IN_TIMER_UPDATE, (secondsLeft) => {
    setSeconds(secondsLeft)
    setRingFrom((from) => from || secondsLeft)
  })
  return <CountdownRing seconds={seconds} total={totalTimer} ringFrom={ringFrom} />
}
