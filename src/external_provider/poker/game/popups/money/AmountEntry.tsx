import { useState } from 'react'
import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { ColorPalette } from '#poker/core/ColorPalette'
import { styleOf } from '#poker/core/styleOf'
import { Amountvalidate } from '../../controls/amount/Amountvalidate'
import { amountAt, type AmountRange, positionOf } from '../../controls/amount/amountRange'
import { CustomInputText } from '../../controls/amount/CustomInputText'
import { CustomSlider } from '../../controls/amount/CustomSlider'
import { AmountEntryStyle } from './AmountEntryStyle'

type AmountEntryProps = {
  /** A new record starts the entry anew, at its maximum. */
  range: AmountRange
  placeholder?: string
  editable?: boolean
  /** Hears every change, also of an amount out of range. */
  onAmount: (amount: number) => void
}

const GLIDE_MS = 200

/** An amount to type or to slide. */
export function AmountEntry({ range, placeholder, editable = true, onAmount }: AmountEntryProps) {
  const [entry, setEntry] = useState(atMaximum(range))
  if (entry.range !== range) setEntry(atMaximum(range))

  const take = (amount: number, text: string, position: number, duration: number) => {
    setEntry({ range, text, position, duration })
    onAmount(amount)
  }
  const type = (text: string) => {
    const amount = Amountvalidate(text)
    take(amount, text || '0', positionOf(range, amount), GLIDE_MS)
  }
  const slide = (position: number, duration: number) => {
    const amount = amountAt(range, position)
    take(amount, String(amount), position, duration)
  }

  return (
    <>
      <View style={[styleOf(AmountEntryStyle, 'field'), !editable && styleOf(AmountEntryStyle, 'fixed')]}>
        <CustomInputText
          value={entry.text}
          placeholder={placeholder}
          maxLength={10}
          editable={editable}
          keyboardType="numeric"
          cursorColor={ColorPalette.accents.line}
          style={styleOf(AmountEntryStyle, 'amount')}
          updateTextInputValue={type}
        />
      </View>
      <View style={styleOf(AmountEntryStyle, 'range')}>
        <Limit name="Min" amount={range.min} />
        <View style={styleOf(AmountEntryStyle, 'slider')}>
          <View style={styleOf(AmountEntryStyle, 'track')} />
          <CustomSlider
            loadPosition={entry.position}
            duration={entry.duration}
            onSlide={slide}
            buyInInfo={{ minBuyIn: range.min, maxBuyIn: range.max }}
          />
        </View>
        <Limit name="Max" amount={range.max} isLast />
      </View>
    </>
  )
}

const atMaximum = (range: AmountRange) => ({ range, text: String(range.max), position: 1, duration: 0 })

const Limit = ({ name, amount, isLast }: { name: string; amount: number; isLast?: boolean }) => (
  <View style={[styleOf(AmountEntryStyle, 'limit'), isLast && { alignItems: 'flex-end' }]}>
    <Text style={styleOf(AmountEntryStyle, 'limitName')}>{name}</Text>
    <Text style={styleOf(AmountEntryStyle, 'limitAmount')}>{formatKLCValue(amount)}</Text>
  </View>
)
