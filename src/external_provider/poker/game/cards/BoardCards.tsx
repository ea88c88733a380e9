import { View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useSecondBoardShift } from '../chips/useSecondBoardShift'
import { BoardCardsStyle } from '../layout/BoardCardsStyle'
import { BoardCard } from './BoardCard'

/** Slots 1 to 5 are the first board, 6 to 10 the second board of a hand that is run twice. */
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]

export function BoardCards({ table }: { table: GameDataService }) {
  const translateY = useSecondBoardShift(table, getLayoutStyle(BoardCardsStyle, 'secondBoardShift'))
  return (
    <AnimatedView
      style={[
        getLayoutStyle(BoardCardsStyle, 'container'),
        getLayoutStyle(BoardCardsStyle, 'container_normal'),
        { transform: [{ translateY }] },
      ]}
    >
      <View style={getLayoutStyle(BoardCardsStyle, 'tray')} />
      {SLOTS.map((slot) => (
        <BoardCard key={slot} table={table} slot={slot} />
      ))}
    </AnimatedView>
  )
}
