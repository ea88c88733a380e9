import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { money } from '#poker/core/amounts'
import { styleOf } from '#poker/core/styleOf'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { CountdownRing } from '../money/CountdownRing'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { AddonRebuyCommon } from './AddonRebuyCommon'
import { RebuyPopupStyles } from './RebuyPopupStyles'

type RebuyPopUpProps = {
  /** Comes anew with every second that is left. */
  data: RebuyTimer
  /** Tells whether the server has taken the answer. */
  rebuyRequest: (answer: number) => Promise<boolean>
  /** Its time is over. */
  closePopupCB: () => void
}

/** Out of chips, and for some seconds the tournament offers new ones. */
export function RebuyPopUp({ data, rebuyRequest, closePopupCB }: RebuyPopUpProps) {
  const [ringFrom] = useState(data.timeCounter)
  const [answer, setAnswer] = useState<number>()
  const close = useEffectEvent(closePopupCB)
  useEffect(() => {
    // The server counts; should it fall silent, the offer ends all the same.
    const timer = setTimeout(() => close(), data.timeCounter * 1000)
    return () => clearTimeout(timer)
  }, [data.timeCounter])

  const choose = async (chosen: number) => {
    setAnswer(chosen)
    const isTaken = await rebuyRequest(chosen)
    if (!isTaken) setAnswer(undefined)
    return isTaken
  }
  const choices = [
    { text: 'Rebuy', choice: 0, isOffered: data.rebuyButton },
    { text: 'Double Rebuy', choice: 1, isOffered: data.doubleRebuyButton },
  ]
  return (
    <PopupSheet title="Rebuy">
      <AddonRebuyCommon
        description="Would you like to Rebuy?"
        valuesArray={[
          { title: 'Rebuy', value: money(data.rebuyBuyInAmount), status: data.rebuyButton },
          { title: 'Double Rebuy', value: money(data.doubleRebuyAmount), status: data.doubleRebuyButton },
          { title: 'Bounty', value: money(data.bountyAmount), status: data.bountyTournament },
        ]}
        balance={money(data.balance)}
      >
        {choices
          .filter(({ isOffered }) => isOffered)
          .map(({ text, choice }) => (
            <PopupButton
              key={text}
              text={text}
              onPress={() => choose(choice)}
              isWaiting={answer === choice}
              isDisabled={answer !== undefined}
            />
          ))}
      </AddonRebuyCommon>
      <View style={styleOf(RebuyPopupStyles, 'timer')}>
        <CountdownRing seconds={data.timeCounter} total={data.totalTimerValue} ringFrom={ringFrom} />
      </View>
    </PopupSheet>
  )
}
