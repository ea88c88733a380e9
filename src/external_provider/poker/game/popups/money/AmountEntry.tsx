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
  /** Another one leaves an amount that the player has chosen as it is. */
  range: AmountRange
  placeholder?: string
  editable?: boolean
  /** Hears every change, also of an amount out of range. */
  onAmount: (amount: number) => void
}

/** Missing as long as he has left it at the maximum. */
type Chosen = { range: AmountRange; text: string; position: number; duration: number }

const GLIDE_MS = 200

/** An amount to type or to slide. */
export function AmountEntry({ range, placeholder, editable = true, onAmount }: AmountEntryProps) {
  const [chosen, choose] = useState<Chosen>()
  const { text, position, duration } = chosen ?? { text: String(range.max), position: 1, duration: 0 }
  if (chosen && chosen.range !== range) choose({ ...chosen, range, position: positionOf(range, Amountvalidate(text)) })

  const take = (amount: number, text: string, position: number, duration: number) => {
    choose({ range, text, position, duration })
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
          accessibilityLabel="Amount to buy"
          value={text}
          placeholder={placeholder}
          maxLength={10}
          editable={editable}
          keyboardType="decimal-pad"
          cursorColor={ColorPalette.accents.lilac}
          style={styleOf(AmountEntryStyle, 'amount')}
          updateTextInputValue={type}
        />
      </View>
      <View style={styleOf(AmountEntryStyle, 'range')}>
        <Limit name="Min" amount={range.min} />
        <View style={styleOf(AmountEntryStyle, 'slider')}>
          <View style={styleOf(AmountEntryStyle, 'track')} />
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
  <View style={[styleOf(AmountEntryStyle, 'limit'), isLast && { alignItems: 'flex-end' }]}>
    <Text style={styleOf(AmountEntryStyle, 'limitName')}>{name}</Text>
    <Text style={styleOf(AmountEntryStyle, 'limitAmount')}>{formatKLCValue(amount)}</Text>
  </View>
)
