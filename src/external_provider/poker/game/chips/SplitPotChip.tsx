import { useEffect, useState } from 'react'
import { Animated, Easing, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'
import { responsiveSheet } from '#shared/responsiveSheet'
import { useViewState } from '#shared/useViewState'
import { useTimeline } from '#shared/views/useTimeline'
import { u } from '../layout/sideways'
import { SplitPotsStyle } from '../layout/SplitPotsStyle'
import { calculateChipPositions } from './potPlace'
import { lengthOf, SplitPot } from './SplitPot'
import { type PotsView, SplitPotsController } from './SplitPotsController'
import { useMoney } from './useMoney'

/** The main pot and the side pots below the cards. */
export function SplitPotChip({ table }: { table: GameDataService }) {
  const [pots] = useState(() => new SplitPotsController(() => table.boardModel))
  useEvent(table, PokerEventNames.SPLIT_POT_UPDATE, pots.updatePots)
  useEvent(table, PokerEventNames.START_WINNING_CHIP_ANIMATION, pots.collect)
  useEvent(table, PokerEventNames.BOARD_UPDATE, pots.redraw)
  const translateY = useRoomForSecondBoard(table)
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
  const places = calculateChipPositions(view.pots, useMoney(table))
  return places.map((place, index) => (
    <View
      key={index}
      style={[styleOf(SplitPotStyle, 'container'), { left: place.x, top: place.y, width: place.width }]}
    >
      <SplitPot table={table} view={view} index={index} place={place} time={time} />
    </View>
  ))
}

/** The row makes room while the second board lies on the table. */
function useRoomForSecondBoard(table: GameDataService) {
  const isTwice = () => (table.boardModel.boardCardsInfo.runItTwice ? 1 : 0)
  const [shift] = useState(() => new Animated.Value(isTwice()))
  useEvent(table, PokerEventNames.BOARD_UPDATE, () => shift.setValue(isTwice()))
  useEvent(table, PokerEventNames.BOARD_CARD_RESET_UPDATE, () => shift.setValue(0))
  useEvent(table, PokerEventNames.BOARD_CARD, (hasSecondBoard: boolean) =>
    timing(shift, { toValue: hasSecondBoard ? 1 : 0, duration: 400, delay: 200, easing: Easing.linear }).start(),
  )
  useEffect(() => () => shift.stopAnimation(), [shift])
  return Animated.multiply(shift, styleOf(SplitPotStyle, 'way'))
}

const SplitPotStyle = responsiveSheet(() => ({
  p_container: { position: 'absolute', height: '22.471910112%' } satisfies ViewStyle,
  l_container: { position: 'absolute', height: '24%' } satisfies ViewStyle,
  /** Down, clear of the second board; on its side there is no room but above both. */
  p_way: ResponsiveHeight(0, 0.061576355),
  l_way: -u(89),
}))
