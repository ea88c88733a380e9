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

/** The amount in the text field, and the `position` from 0 to 1 to which the slider moves within `duration` ms. */
type ChosenAmount = { range: AmountRange; text: string; position: number; duration: number }

const GLIDE_MS = 200

/** Input for an amount, with a text field and a slider. */
export function AmountEntry({ range, placeholder, editable = true, onAmount }: AmountEntryProps) {
  // Undefined until the player changes the initial amount, which is the maximum.
  const [chosen, setChosen] = useState<ChosenAmount>()
  const { text, position, duration } = chosen ?? { text: String(range.max), position: 1, duration: 0 }
  if (chosen && chosen.range !== range)
    setChosen({ ...chosen, range, position: toSliderPosition(range, Amountvalidate(text)) })

  const changeAmount = (amount: number, text: string, position: number, duration: number) => {
    setChosen({ range, text, position, duration })
    onAmount(amount)
  }
  const onTextChange = (text: string) => {
    const amount = Amountvalidate(text)
    changeAmount(amount, text || '0', toSliderPosition(range, amount), GLIDE_MS)
  }
  const onSlide = (position: number, duration: number) => {
    const amount = toSliderAmount(range, position)
    changeAmount(amount, String(amount), position, duration)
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
          updateTextInputValue={onTextChange}
        />
      </View>
      <View style={getLayoutStyle(AmountEntryStyle, 'range')}>
        <Limit name="Min" amount={range.min} />
        <View style={getLayoutStyle(AmountEntryStyle, 'slider')}>
          <View style={getLayoutStyle(AmountEntryStyle, 'track')} />
          <CustomSlider
            loadPosition={position}
            duration={duration}
            onSlide={onSlide}
            buyInInfo={{ minBuyIn: range.min, maxBuyIn: range.max }}
            amount={Amountvalidate(text)}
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
