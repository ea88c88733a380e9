import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { formatAmount } from './formatAmount'
import { CustomDecimalHandler } from './CustomDecimalHandler'
import { useMoneyFormat } from './useMoneyFormat'

type BoardDecimalHandlerProps = {
  table: GameDataService
  value: number
  style?: TextStyle
  containerStyle?: StyleProp<ViewStyle>
}

/** An amount in the table's format: chips or big blinds. */
export function BoardDecimalHandler({ table, value, ...styleProps }: BoardDecimalHandlerProps) {
  return <CustomDecimalHandler value={formatAmount(value, useMoneyFormat(table))} {...styleProps} />
}
