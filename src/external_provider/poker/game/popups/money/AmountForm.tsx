import { type ReactNode, useRef, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { formatKLCValue, formatKLCValueWithSlash } from '#poker/core/amounts'
import { styleOf } from '#poker/core/styleOf'
import { type AmountRange, isAllowed } from '../../controls/amount/amountRange'
import { PopupButton } from '../PopupButton'
import { AmountEntry } from './AmountEntry'
import { BuyinError } from './BuyinError'
import { BuyinInfo } from './BuyinInfo'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type AmountFormProps = {
  range: AmountRange
  /** What the range is called here. */
  rangeName: string
  balance: string
  blinds: unknown
  placeholder?: string
  editable?: boolean
  buttonText: string
  /** Answers false when the amount has not reached the server; then it can be sent again. */
  onSend: (amount: number) => Promise<boolean>
  /** Between the amount and the button, beside the button, and below it. */
  notice?: ReactNode
  timer?: ReactNode
  children?: ReactNode
}

/** Chooses how many chips to bring to the table. */
export function AmountForm({ range, balance, onSend, ...props }: AmountFormProps) {
  // It shows in its own field; the form reads it when the player is done.
  const chosen = useRef<number>(undefined)
  const [isSending, setSending] = useState(false)
  const [refusals, setRefusals] = useState(0)

  const send = async () => {
    const amount = chosen.current ?? range.max
    if (!isAllowed(range, amount)) return setRefusals(refusals + 1)
    setSending(true)
    Keyboard.dismiss()
    const isSent = await onSend(amount)
    if (!isSent) setSending(false)
    return isSent
  }

  const buyinInfo = [
    { name: props.rangeName, value: `${formatKLCValue(range.min)}/${formatKLCValue(range.max)}` },
    { name: 'Blinds', value: formatKLCValueWithSlash(props.blinds) },
  ]
  return (
    <View style={[styleOf(MoneyPopupStyles, 'body'), isSending && { pointerEvents: 'none' }]}>
      <BuyinInfo buyinInfoDetails={{ balance, buyinInfo }} />
      <AmountEntry
        range={range}
        placeholder={props.placeholder}
        editable={props.editable}
        onAmount={(amount) => (chosen.current = amount)}
      />
      {props.notice}
      <View style={styleOf(MoneyPopupStyles, 'buttons')}>
        <BuyinError refusals={refusals} errorUpdate={() => setRefusals(0)} />
        <PopupButton text={props.buttonText} onPress={send} isWaiting={isSending} />
        {props.timer}
      </View>
      {props.children}
    </View>
  )
}
