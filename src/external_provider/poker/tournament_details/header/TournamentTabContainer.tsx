import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { GENERATE_TOURNAMENT_DETAILS_LIST } from '#poker/core/menuLists'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { toPagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { TournamentTab } from './TournamentTab'

/** The five tabs. Swiping the pages selects the matching tab. */
export function TournamentTabContainer({ onButtonPress }: { onButtonPress: (id: number) => void }) {
  const [tabs] = useState(GENERATE_TOURNAMENT_DETAILS_LIST)
  const [selectedDetailsId, select] = useState(0)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.INDEX_CHANGED, ({ roundIndex }) => select(roundIndex))
  const handlePress = (id: number) => {
    onButtonPress(id)
    select(id)
  }
  return (
    <View role="tablist" style={styles.strip}>
      {tabs.map((details) => (
        <TournamentTab
          key={details.id}
          details={details}
          isSelected={details.id === selectedDetailsId}
          onButtonPress={handlePress}
        />
      ))}
    </View>
  )
}

const styles = createResponsiveSheet(() => ({
  strip: {
    flexDirection: 'row',
    height: StaticKey.IS_DESKTOP_BROWSER ? toPagePoints(64) : ResponsiveHeight(0.162666667, 0.075123153),
    paddingHorizontal: toPagePoints(6),
    backgroundColor: ColorPalettesProvider.detail_lobby.tab,
  } satisfies ViewStyle,
}))
