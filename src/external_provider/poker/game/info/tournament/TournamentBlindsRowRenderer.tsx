import { memo } from 'react'
import { Text, View, type ViewStyle } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight } from '#poker/core/responsive'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import { responsiveSheet } from '#shared/responsiveSheet'
import { rowText } from './rowText'

/** A level of the blinds; `blind` is "500/1000". */
type TournamentBlindsRowRendererProps = { tdata: BlindLevelModel; currentBlindLevel: unknown }

export const TournamentBlindsRowRenderer = memo(function TournamentBlindsRowRenderer({
  tdata: { level, blind, ante, minutes },
  currentBlindLevel,
}: TournamentBlindsRowRendererProps) {
  return (
    <View style={[styles.row, currentBlindLevel === blind && styles.current]}>
      <Text style={[rowText(), { width: '15%' }]}>{level}</Text>
      <Text style={[rowText(), { width: '40%' }]}>{blind.split('/').map(short).join(' / ')}</Text>
      <Text style={[rowText(), { width: '20%' }]}>{ante}</Text>
      <Text style={[rowText(), { width: '20%' }]}>{minutes}</Text>
    </View>
  )
})

const short = (amount: string) => formatKLCValue(amount)

const { row_bg, row_highlight_bg, border_color } = ColorPalettesProvider.detail_lobby

const styles = responsiveSheet(() => ({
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
