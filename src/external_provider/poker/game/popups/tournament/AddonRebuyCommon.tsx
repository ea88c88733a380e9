import type { ReactNode } from 'react'
import { View } from 'react-native'
import { styleOf } from '#poker/core/styleOf'
import { PopupText } from '../PopupText'
import { RebuyPopupStyles } from './RebuyPopupStyles'

type ValueRow = { title: string; value: string | number; status?: boolean }
type AddonRebuyCommonProps = {
  description: string
  text?: string
  valuesArray: ValueRow[]
  balance?: string
  /** The answers. */
  children: ReactNode
}

/** What chips cost in a tournament, and the answers to the offer. */
export const AddonRebuyCommon = ({ description, text, valuesArray, balance, children }: AddonRebuyCommonProps) => (
  <View style={styleOf(RebuyPopupStyles, 'body')}>
    <View>
      <PopupText size={{ p: 11.97044099, l: 17.5 }}>{description}</PopupText>
      {text && <PopupText colour="secondary">{text}</PopupText>}
    </View>
    <View style={styleOf(RebuyPopupStyles, 'values')}>
      {valuesArray
        .filter(({ status = true }) => status)
        .map(({ title, value }) => (
          <View key={title} style={styleOf(RebuyPopupStyles, 'row')}>
            <PopupText colour="secondary">{title}</PopupText>
            <PopupText>{value}</PopupText>
          </View>
        ))}
    </View>
    {balance && (
      <View style={styleOf(RebuyPopupStyles, 'balance')}>
        <PopupText colour="secondary">Your Balance : </PopupText>
        <PopupText isBold colour="money">
          {balance}
        </PopupText>
      </View>
    )}
    <View style={styleOf(RebuyPopupStyles, 'buttons')}>{children}</View>
  </View>
)
