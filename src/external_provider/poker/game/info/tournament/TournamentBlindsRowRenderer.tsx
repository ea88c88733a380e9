import { memo } from 'react'
import { Text, View, type ViewStyle } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight } from '#poker/core/responsive'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { rowTextStyle } from './rowTextStyle'

/** `tdata.blind` and `currentBlindLevel` are texts such as "500/1000". */
type TournamentBlindsRowRendererProps = { tdata: BlindLevelModel; currentBlindLevel: unknown }

export const TournamentBlindsRowRenderer = memo(function TournamentBlindsRowRenderer({
  tdata: { level, blind, ante, minutes },
  currentBlindLevel,
}: TournamentBlindsRowRendererProps) {
  return (
    <View style={[styles.row, currentBlindLevel === blind && styles.current]}>
      <Text style={[rowTextStyle(), { width: '15%' }]}>{level}</Text>
      <Text style={[rowTextStyle(), { width: '40%' }]}>{blind.split('/').map(formatShortAmount).join(' / ')}</Text>
      <Text style={[rowTextStyle(), { width: '20%' }]}>{ante}</Text>
      <Text style={[rowTextStyle(), { width: '20%' }]}>{minutes}</Text>
    </View>
  )
})

const formatShortAmount = (amount: string) => formatKLCValue(amount)

const { row_bg, row_highlight_bg, border_color } = ColorPalettesProvider.detail_lobby

const styles = createResponsiveSheet(() => ({
  row: {
    width: '100%',
    height: ResponsiveHeight(0.09, 0.049261084, 0.059),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: border_color,
    backgroundColor: row_bg,
  } satisfies ViewStyle,
  current: { backgroundColor: row_highlight_bg } satisfies ViewStyle,
}))
