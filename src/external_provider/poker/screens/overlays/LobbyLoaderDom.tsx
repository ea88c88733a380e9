import type { ReactNode } from 'react'
import { type DimensionValue, StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { Shimmer } from './Shimmer'

/** Loading placeholder in the shape of the lobby: header, balance, categories, tabs, filter chips and six rows. */
export const LobbyLoaderDom = () => (
  <View style={styles.panel} aria-busy>
    <Band height="5%">
      <Block width="12%" />
      <Block width="25%" left="2%" />
      <Block width="50%" left="11%" />
    </Band>
    <Band height="9.5%">
      <Block width="100%" />
    </Band>
    <Band height="8%">
      <Block width="31%" />
      <Block width="31%" left="3.5%" />
      <Block width="31%" left="3.5%" />
    </Band>
    <Band height="4.5%">
      <Block width="100%" />
    </Band>
    <Band height="4.5%" width="100%">
      <Block width="100%" radius={0} />
    </Band>
    <View style={styles.rows}>
      {Array.from({ length: 6 }, (_, row) => (
        <View key={row} style={styles.row}>
          <Block width="100%" />
        </View>
      ))}
    </View>
  </View>
)

type BandProps = { height: DimensionValue; width?: DimensionValue; children: ReactNode }
const Band = ({ height, width = '90%', children }: BandProps) => (
  <View style={[styles.band, { height, width }]}>{children}</View>
)

type BlockProps = { width: DimensionValue; left?: DimensionValue; radius?: number }
const Block = ({ width, left, radius = 8 }: BlockProps) => (
  <Shimmer style={{ width, marginLeft: left, borderRadius: radius }} />
)

const styles = StyleSheet.create({
  panel: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    backgroundColor: ColorPalettesProvider.common.secondary_bg,
  },
  band: { marginTop: '2%', flexDirection: 'row' },
  rows: { marginTop: '2%', width: '96%', height: '65%' },
  row: { height: '14.5%', marginBottom: '2%' },
})
