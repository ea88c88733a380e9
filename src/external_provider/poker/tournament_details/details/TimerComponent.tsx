import { Fragment, useEffect, useState } from 'react'
import { ActivityIndicator, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'
import { useViewState } from '#shared/useViewState'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { TournamentClock } from './TournamentClock'

const UNITS = ['days', 'hours', 'minutes'] as const

export function TimerComponent({ startTime }: { startTime: string | null | undefined }) {
  const [clock] = useState(() => new TournamentClock())
  const clockText = useViewState(clock.view)
  // Call `start` at every render, so that the clock counts up once the start time has passed.
  useEffect(() => clock.start(startTime))
  useEffect(() => clock.stop, [clock])
  if (!clockText) return <ActivityIndicator color={text_colors.primary_text} style={styles.row} />
  return (
    <View style={styles.row}>
      {UNITS.map((unit, n) => (
        <Fragment key={unit}>
          {n > 0 && <Text style={styles.colon}>:</Text>}
          <View style={styles.box}>
            <Text style={styles.value}>{clockText[unit]}</Text>
            <Text style={styles.label}>{StaticKey.LOCALE_DATA.LOBBY_TXT.DesktopLobbyTexts[unit]}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  )
}

const { text_colors } = ColorPalettesProvider.detail_lobby

const styles = createResponsiveSheet(() => ({
  row: {
    height: toPagePoints(52),
    flexDirection: 'row',
    alignItems: 'center',
    gap: toPagePoints(6),
  } satisfies ViewStyle,
  /** The purple digits need a light background. */
  box: {
    width: toPagePoints(58),
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: ColorPalette.accents.tint,
  } satisfies ViewStyle,
  value: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getPageFontSize({ p: 13.3, l: 22 }),
    color: text_colors.highlight_text,
  } satisfies TextStyle,
  label: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getPageFontSize({ p: 7.4, l: 12 }),
    color: text_colors.highlight_text,
  } satisfies TextStyle,
  colon: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getPageFontSize({ p: 10.64, l: 18 }),
    color: text_colors.primary_text,
  } satisfies TextStyle,
}))
