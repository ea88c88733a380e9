import { View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { styleOf } from '#poker/core/styleOf'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useRoomForSecondBoard } from '../chips/useRoomForSecondBoard'
import { BoardCardsStyle } from '../layout/BoardCardsStyle'
import { BoardCard } from './BoardCard'

/** Five cards, and five more below them when the hand is run twice. */
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]

/** The community cards. */
export function BoardCards({ table }: { table: GameDataService }) {
  const translateY = useRoomForSecondBoard(table, styleOf(BoardCardsStyle, 'way'))
  return (
    <AnimatedView
      style={[
        styleOf(BoardCardsStyle, 'container'),
        styleOf(BoardCardsStyle, 'container_normal'),
        { transform: [{ translateY }] },
      ]}
    >
      <View style={styleOf(BoardCardsStyle, 'tray')} />
      {SLOTS.map((slot) => (
        <BoardCard key={slot} table={table} slot={slot} />
      ))}
    </AnimatedView>
  )
}
