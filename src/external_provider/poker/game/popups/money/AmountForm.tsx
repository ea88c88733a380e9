import { type ReactNode, useRef, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { formatKLCValue, formatKLCValueWithSlash } from '#poker/core/amounts'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { POPUPS } from '#poker/customer_build_config/images/POPUPS'
import { type AmountRange, isInRange } from '../../controls/amount/amountRange'
import { PopupButton } from '../PopupButton'
import { AmountEntry } from './AmountEntry'
import { BuyinError } from './BuyinError'
import { BuyinInfo } from './BuyinInfo'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type AmountFormProps = {
  range: AmountRange
  /** Label of the minimum and maximum amount. */
  rangeName: string
  balance: string
  blinds: unknown
  placeholder?: string
  editable?: boolean
  buttonText: string
  /** Returns whether the server accepted the amount. If not, the player can send the form again. */
  onSend: (amount: number) => Promise<boolean>
  /** Additional content: `notice` is placed above the button, `timer` next to it and `children` below it. */
  notice?: ReactNode
  timer?: ReactNode
  children?: ReactNode
}

/** The form of the buy-in and top-up popups, where the player chooses how many chips to buy. */
export function AmountForm({ range, balance, onSend, ...props }: AmountFormProps) {
  // A ref instead of a state, because `AmountEntry` displays the amount and this form only reads it for the request.
  const chosenAmount = useRef<number>(undefined)
  const [isSending, setSending] = useState(false)
  const [failedAttempts, setFailedAttempts] = useState(0)

  const send = async () => {
    const amount = chosenAmount.current ?? range.max
    if (!isInRange(range, amount)) return setFailedAttempts(failedAttempts + 1)
    setSending(true)
    Keyboard.dismiss()
    const isAccepted = await onSend(amount)
    if (!isAccepted) setSending(false)
    return isAccepted
  }

  const buyinInfo = [
    { name: props.rangeName, icon: POPUPS.buyin, value: `${formatKLCValue(range.min)}/${formatKLCValue(range.max)}` },
    { name: 'Blinds', icon: POPUPS.blind, value: formatKLCValueWithSlash(props.blinds) },
  ]
  return (
    <View style={[getLayoutStyle(MoneyPopupStyles, 'body'), isSending && { pointerEvents: 'none' }]}>
      <BuyinInfo buyinInfoDetails={{ balance, buyinInfo }} />
      <AmountEntry
        range={range}
        placeholder={props.placeholder}
        editable={props.editable}
        onAmount={(amount) => (chosenAmount.current = amount)}
      />
      {props.notice}
      <View style={getLayoutStyle(MoneyPopupStyles, 'buttons')}>
        <BuyinError failedAttempts={failedAttempts} errorUpdate={() => setFailedAttempts(0)} />
        <PopupButton text={props.buttonText} onPress={send} isWaiting={isSending} />
        {props.timer}
      </View>
      {props.children}
    </View>
  )
}
