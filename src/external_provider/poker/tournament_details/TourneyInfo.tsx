import { useEffect, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { MainInfo } from './details/MainInfo'
import { TournamentEntries } from './lists/TournamentEntries'
import { TournamentPayouts } from './lists/TournamentPayouts'
import { TournamentPrizes } from './lists/TournamentPrizes'
import { TournamentTables } from './lists/TournamentTables'
import type { TabPager } from './TabPager'

type TourneyInfoProps = {
  pager: TabPager
  onObserveTablePressed: (tableId: number) => void
  loadDifferentTournament: (record: TournamentRecord) => void
}

/** The five pages of a tournament, side by side. */
export function TourneyInfo({ pager, onObserveTablePressed, loadDifferentTournament }: TourneyInfoProps) {
  const pages = useRef<ScrollView>(null)
  const { width } = StaticKey.SCREEN_DIMENSION
  useEffect(() => {
    // On desktop, pages change without an animation.
    pager.attachPages((page, animated = !StaticKey.IS_DESKTOP_BROWSER) =>
      pages.current?.scrollTo({ x: page * width, animated }),
    )
  }, [pager, width])
  return (
    <ScrollView
      ref={pages}
      horizontal
      pagingEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={1}
      onTouchStart={pager.onPagesTouched}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
        // Just after a rotation, the layout and `width` briefly differ. Ignore the offset until they match.
        if (Math.abs(layoutMeasurement.width - width) < 1) pager.onPagesScrolled(contentOffset.x, width)
      }}
      style={styles.pages}
      contentContainerStyle={styles.row}
    >
      {[
        <MainInfo key={0} position={0} satelliteTournament={loadDifferentTournament} />,
        <TournamentEntries key={1} position={1} />,
        <TournamentTables key={2} position={2} onTablePressed={onObserveTablePressed} />,
        <TournamentPrizes key={3} position={3} />,
        <TournamentPayouts key={4} position={4} satelliteTournament={loadDifferentTournament} />,
      ].map((page) => (
        <View key={page.key} style={{ width, height: '100%' }}>
          {page}
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({ pages: { flex: 1 }, row: { height: '100%' } })
