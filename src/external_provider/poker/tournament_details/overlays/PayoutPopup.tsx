import { useState } from 'react'
import { Animated, FlatList, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { Payouts } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { Pressable } from '#shared/views/Pressable'

const FADE_IN_MS = 200
const FADE_OUT_MS = 150

/** A popup with the prize for each place, at a given number of entries. */
export function PayoutPopup() {
  const [data, setData] = useState<Payouts>()
  const [opacity] = useState(() => new Animated.Value(0))
  const fade = (toValue: number, duration: number) => timing(opacity, { toValue, duration })
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.PAYOUT_POPUP, (payouts) => {
    setData(payouts)
    fade(1, FADE_IN_MS).start()
  })
  const close = () => fade(0, FADE_OUT_MS).start(() => setData(undefined))
  if (!data) return null
  const { currency, totalPrize, rows } = data
  return (
    <AnimatedView style={[styles.layer, { opacity }]}>
      <Pressable aria-label="Close payouts" onPress={close} style={styles.backdrop} />
      <View
        role="dialog"
        aria-label="Prize Pool"
        style={[styles.card, StaticKey.IS_DESKTOP_BROWSER && styles.desktopCard]}
      >
        <View style={styles.titleRow}>
          <Text style={styles.title}>{`Prize Pool | ${currency} ${totalPrize.toLocaleString()}`}</Text>
          <Pressable role="button" aria-label="Close" onPress={close} style={styles.close}>
            <Text style={styles.title}>✕</Text>
          </Pressable>
        </View>
        <CellRow texts={['Place', 'Percent', 'Prize']} style={styles.heading} />
        <FlatList
          data={rows}
          showsVerticalScrollIndicator={false}
          initialNumToRender={20}
          keyExtractor={({ place }) => `${place}`}
          renderItem={({ item: { place, percent, prize } }) => (
            <CellRow texts={[`${place}`, `${percent}%`, `${currency} ${prize.toLocaleString()}`]} />
          )}
          style={styles.list}
        />
      </View>
    </AnimatedView>
  )
}

const CellRow = ({ texts, style }: { texts: string[]; style?: TextStyle }) => (
  <View style={styles.row}>
    {texts.map((text, column) => (
      <Text key={column} style={[styles.cell, style]}>
        {text}
      </Text>
    ))}
  </View>
)

const { primary_bg, border_color } = ColorPalettesProvider.popups

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: {
    width: '92%',
    maxHeight: '70%',
    paddingBottom: 12,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: border_color,
    backgroundColor: primary_bg,
  },
  desktopCard: { width: '45%', borderRadius: 8 },
  titleRow: { height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: CUSTOM_FONT.bold, fontSize: 16, color: '#FFFFFF' },
  close: { position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  list: { flexGrow: 0 },
  row: { flexDirection: 'row', paddingVertical: 9 },
  cell: { flex: 1, textAlign: 'center', fontFamily: CUSTOM_FONT.regular, fontSize: 14, color: '#FFFFFF' },
  heading: { color: '#9AA6B2' },
})
