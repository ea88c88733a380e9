import { useState } from 'react'
import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { ColorPalette } from '#poker/core/ColorPalette'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Amountvalidate } from '../../controls/amount/Amountvalidate'
import { toSliderAmount, type AmountRange, toSliderPosition } from '../../controls/amount/amountRange'
import { CustomInputText } from '../../controls/amount/CustomInputText'
import { CustomSlider } from '../../controls/amount/CustomSlider'
import { AmountEntryStyle } from './AmountEntryStyle'

type AmountEntryProps = {
  /** The allowed amounts. A new range doesn't change an amount that the player has already chosen. */
  range: AmountRange
  placeholder?: string
  editable?: boolean
  /** Called on every change, even if the amount is outside the range. */
  onAmount: (amount: number) => void
}

/** The player's choice. `undefined` until the player changes the initial amount, which is the maximum. */
type ChosenAmount = { range: AmountRange; text: string; position: number; duration: number }

const GLIDE_MS = 200

/** Input for an amount, with a text field and a slider. */
export function AmountEntry({ range, placeholder, editable = true, onAmount }: AmountEntryProps) {
  const [chosen, choose] = useState<ChosenAmount>()
  const { text, position, duration } = chosen ?? { text: String(range.max), position: 1, duration: 0 }
  if (chosen && chosen.range !== range)
    choose({ ...chosen, range, position: toSliderPosition(range, Amountvalidate(text)) })

  const take = (amount: number, text: string, position: number, duration: number) => {
    choose({ range, text, position, duration })
    onAmount(amount)
  }
  const type = (text: string) => {
    const amount = Amountvalidate(text)
    take(amount, text || '0', toSliderPosition(range, amount), GLIDE_MS)
  }
  const slide = (position: number, duration: number) => {
    const amount = toSliderAmount(range, position)
    take(amount, String(amount), position, duration)
  }

  return (
    <>
      <View style={[getLayoutStyle(AmountEntryStyle, 'field'), !editable && getLayoutStyle(AmountEntryStyle, 'fixed')]}>
        <CustomInputText
          accessibilityLabel="Chips to buy"
          value={text}
          placeholder={placeholder}
          maxLength={10}
          editable={editable}
          keyboardType="decimal-pad"
          cursorColor={ColorPalette.accents.lilac}
          style={getLayoutStyle(AmountEntryStyle, 'amount')}
          updateTextInputValue={type}
        />
      </View>
      <View style={getLayoutStyle(AmountEntryStyle, 'range')}>
        <Limit name="Min" amount={range.min} />
        <View style={getLayoutStyle(AmountEntryStyle, 'slider')}>
          <View style={getLayoutStyle(AmountEntryStyle, 'track')} />
          <CustomSlider
            loadPosition={position}
            duration={duration}
            onSlide={slide}
            buyInInfo={{ minBuyIn: range.min, maxBuyIn: range.max }}
          />
        </View>
        <Limit name="Max" amount={range.max} isLast />
      </View>
    </>
  )
}

const Limit = ({ name, amount, isLast }: { name: string; amount: number; isLast?: boolean }) => (
  <View style={[getLayoutStyle(AmountEntryStyle, 'limit'), isLast && { alignItems: 'flex-end' }]}>
    <Text style={getLayoutStyle(AmountEntryStyle, 'limitName')}>{name}</Text>
    <Text style={getLayoutStyle(AmountEntryStyle, 'limitAmount')}>{formatKLCValue(amount)}</Text>
  </View>
)
