import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent, useRedraw } from '#shared/useEvent'
import { responsiveSheet } from '#shared/responsiveSheet'
import { useViewState } from '#shared/useViewState'
import { useTimeline } from '#shared/views/useTimeline'
import { u } from '../layout/sideways'
import { SplitPotsStyle } from '../layout/SplitPotsStyle'
import { calculateChipPositions } from './potPlace'
import { lengthOf, SplitPot } from './SplitPot'
import { type PotsView, SplitPotsController } from './SplitPotsController'
import { useMoney } from './useMoney'
import { useRoomForSecondBoard } from './useRoomForSecondBoard'

/** The main pot and the side pots below the cards. */
export function SplitPotChip({ table }: { table: GameDataService }) {
  const [pots] = useState(() => new SplitPotsController(() => table.boardModel))
  useEvent(table, PokerEventNames.SPLIT_POT_UPDATE, pots.updatePots)
  useEvent(table, PokerEventNames.START_WINNING_CHIP_ANIMATION, pots.collect)
  useEvent(table, PokerEventNames.BOARD_UPDATE, pots.redraw)
  const translateY = useRoomForSecondBoard(table, styleOf(SplitPotStyle, 'way'))
  const view = useViewState(pots.view)
  if (!view.pots.length) return null
  return (
    <AnimatedView
      style={[
        styleOf(SplitPotsStyle, 'container'),
        styleOf(SplitPotsStyle, 'split_pot_top_normal'),
        { transform: [{ translateY }] },
      ]}
    >
      <PotRow key={view.kind} table={table} view={view} onEnd={pots.ended} />
    </AnimatedView>
  )
}

/** One clock moves the whole row. */
function PotRow({ table, view, onEnd }: { table: GameDataService; view: PotsView; onEnd: () => void }) {
  const time = useTimeline({ length: lengthOf(view), onEnd })
  useRedraw(table, PokerEventNames.BOARD_CARD)
  const places = calculateChipPositions(view.pots, useMoney(table), table.boardModel)
  return places.map((place, index) => (
    <View
      key={index}
      style={[styleOf(SplitPotStyle, 'container'), { left: place.x, top: place.y, width: place.width }]}
    >
      <SplitPot table={table} view={view} index={index} place={place} time={time} />
    </View>
  ))
}

const SplitPotStyle = responsiveSheet(() => ({
  p_container: { position: 'absolute', height: '22.471910112%' } satisfies ViewStyle,
  l_container: { position: 'absolute', height: '24%' } satisfies ViewStyle,
  d_container: { position: 'absolute', height: '43.75%', minHeight: 13 } satisfies ViewStyle,
  /** Down, clear of the second board; on its side there is no room but above both. */
  p_way: ResponsiveHeight(0, 0.061576355),
  l_way: -u(89),
  d_way: ResponsiveHeight(0.013411567, 0),
}))
