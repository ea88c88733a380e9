import type { ReactNode } from 'react'
import { View } from 'react-native'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { PopupText } from '../PopupText'
import { RebuyPopupStyles } from './RebuyPopupStyles'

type ValueRow = { title: string; value: string | number; status?: boolean }
type AddonRebuyCommonProps = {
  description: string
  text?: string
  valuesArray: ValueRow[]
  balance?: string
  children: ReactNode
}

/** Shared layout of the add-on and rebuy popups, with prices, balance and buttons. */
export const AddonRebuyCommon = ({ description, text, valuesArray, balance, children }: AddonRebuyCommonProps) => (
  <View style={getLayoutStyle(RebuyPopupStyles, 'body')}>
    <View>
      <PopupText size={{ p: 11.97044099, l: 17.5 }}>{description}</PopupText>
      {text && <PopupText colour="secondary">{text}</PopupText>}
    </View>
    <View style={getLayoutStyle(RebuyPopupStyles, 'values')}>
      {valuesArray
        .filter(({ status = true }) => status)
        .map(({ title, value }) => (
          <View key={title} style={getLayoutStyle(RebuyPopupStyles, 'row')}>
            <PopupText colour="secondary">{title}</PopupText>
            <PopupText>{value}</PopupText>
          </View>
        ))}
    </View>
    {balance && (
      <View style={getLayoutStyle(RebuyPopupStyles, 'balance')}>
        <PopupText colour="secondary">Your Balance : </PopupText>
        <PopupText isBold colour="money">
          {balance}
        </PopupText>
      </View>
    )}
    <View style={getLayoutStyle(RebuyPopupStyles, 'buttons')}>{children}</View>
  </View>
)
