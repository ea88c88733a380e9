import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { amountText } from './amountText'
import { CustomDecimalHandler } from './CustomDecimalHandler'
import { useMoney } from './useMoney'

type BoardDecimalHandlerProps = {
  table: GameDataService
  value: number
  style?: TextStyle
  containerStyle?: StyleProp<ViewStyle>
}

/** An amount on the felt. */
export function BoardDecimalHandler({ table, value, ...look }: BoardDecimalHandlerProps) {
  return <CustomDecimalHandler value={amountText(value, useMoney(table))} {...look} />
}
