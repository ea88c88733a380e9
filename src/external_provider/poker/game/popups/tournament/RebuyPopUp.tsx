import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { CountdownRing } from '../money/CountdownRing'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { AddonRebuyCommon } from './AddonRebuyCommon'
import { RebuyPopupStyles } from './RebuyPopupStyles'

type RebuyPopUpProps = {
  /** The server's offer, updated every second. */
  data: RebuyTimer
  /** Returns whether the server accepted the player's choice. */
  rebuyRequest: (choice: number) => Promise<boolean>
  /** Called when the time is up. */
  closePopupCB: () => void
}

/** Offers a rebuy to a player who has run out of chips. Closes when the time is up. */
export function RebuyPopUp({ data, rebuyRequest, closePopupCB }: RebuyPopUpProps) {
  const [ringFrom] = useState(data.timeCounter)
  const [chosen, setChosen] = useState<number>()
  const close = useEffectEvent(closePopupCB)
  useEffect(() => {
    // Closes the offer on time even if the server stops sending its countdown.
    const timer = setTimeout(() => close(), data.timeCounter * 1000)
    return () => clearTimeout(timer)
  }, [data.timeCounter])

  const sendChoice = async (choice: number) => {
    setChosen(choice)
    const isAccepted = await rebuyRequest(choice)
    if (!isAccepted) setChosen(undefined)
    return isAccepted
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
          { title: 'Rebuy', value: formatMoney(data.rebuyBuyInAmount), status: data.rebuyButton },
          { title: 'Double Rebuy', value: formatMoney(data.doubleRebuyAmount), status: data.doubleRebuyButton },
          { title: 'Bounty', value: formatMoney(data.bountyAmount), status: data.bountyTournament },
        ]}
        balance={formatMoney(data.balance)}
      >
        {choices
          .filter(({ isOffered }) => isOffered)
          .map(({ text, choice }) => (
            <PopupButton
              key={text}
              text={text}
              onPress={() => sendChoice(choice)}
              isWaiting={chosen === choice}
              isDisabled={chosen !== undefined}
            />
          ))}
      </AddonRebuyCommon>
      <View style={getLayoutStyle(RebuyPopupStyles, 'timer')}>
        <CountdownRing seconds={data.timeCounter} total={data.totalTimerValue} ringFrom={ringFrom} />
      </View>
    </PopupSheet>
  )
}
