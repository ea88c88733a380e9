import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent, useRenderOnEvent } from '#shared/useEvent'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useViewState } from '#shared/useViewState'
import { useTimeline } from '#shared/views/useTimeline'
import { scaleSize } from '../layout/landscapeSizes'
import { SplitPotsStyle } from '../layout/SplitPotsStyle'
import { calculateChipPositions } from './potPosition'
import { getPotAnimationDuration, SplitPot } from './SplitPot'
import { type PotsView, SplitPotsController } from './SplitPotsController'
import { useMoneyFormat } from './useMoneyFormat'
import { useSecondBoardShift } from './useSecondBoardShift'

/**
 * The main pot and the side pots, in a row below the cards. In landscape, the row moves above the cards if there are
 * two boards.
 */
export function SplitPotChip({ table }: { table: GameDataService }) {
  const [pots] = useState(() => new SplitPotsController(() => table.boardModel))
  useEvent(table, PokerEventNames.SPLIT_POT_UPDATE, pots.updatePots)
  useEvent(table, PokerEventNames.START_WINNING_CHIP_ANIMATION, pots.onBetsArrived)
  useEvent(table, PokerEventNames.BOARD_UPDATE, pots.redraw)
  const translateY = useSecondBoardShift(table, getLayoutStyle(SplitPotStyle, 'secondBoardShift'))
  const view = useViewState(pots.view)
  if (!view.pots.length) return null
  return (
    <AnimatedView
      style={[
        getLayoutStyle(SplitPotsStyle, 'container'),
        getLayoutStyle(SplitPotsStyle, 'split_pot_top_normal'),
        { transform: [{ translateY }] },
      ]}
    >
      <PotRow key={view.kind} table={table} view={view} onEnd={pots.onMotionEnd} />
    </AnimatedView>
  )
}

/** The row of pots, animated by a single timeline. */
function PotRow({ table, view, onEnd }: { table: GameDataService; view: PotsView; onEnd: () => void }) {
  const time = useTimeline({ length: getPotAnimationDuration(view), onEnd })
  useRenderOnEvent(table, PokerEventNames.BOARD_CARD)
  const positions = calculateChipPositions(view.pots, useMoneyFormat(table), table.boardModel)
  return positions.map((position, index) => (
    <View
      key={index}
      style={[getLayoutStyle(SplitPotStyle, 'container'), { left: position.x, top: position.y, width: position.width }]}
    >
      <SplitPot table={table} view={view} index={index} position={position} time={time} />
    </View>
  ))
}

const SplitPotStyle = createResponsiveSheet(() => ({
  p_container: { position: 'absolute', height: '22.471910112%' } satisfies ViewStyle,
  l_container: { position: 'absolute', height: '24%' } satisfies ViewStyle,
  d_container: { position: 'absolute', height: '43.75%', minHeight: 13 } satisfies ViewStyle,
  /** Vertical shift that makes room for the second board. In landscape, it moves the pots above both boards. */
  p_secondBoardShift: ResponsiveHeight(0, 0.061576355),
  l_secondBoardShift: -scaleSize(89),
  d_secondBoardShift: ResponsiveHeight(0.013411567, 0),
}))
