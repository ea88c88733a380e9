import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { BoardCardModel } from '#poker/services/table/board/cardModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { interpolateOverTime, useTimeline } from '#shared/views/useTimeline'
import { BoardCardSlots } from '../layout/BoardCardSlots'
import { BoardCardsStyle } from '../layout/BoardCardsStyle'
import { BoardCardController, type BoardCardView } from './BoardCardController'
import { BoardCardDurations, delayForBoardCards, isOnSecondBoard } from './boardCardTimes'
import { Card } from './Card'
import { getCardFaceProps, getBackCard, getCardBasedOnTheme } from './cardImages'
import { FlipCard } from './FlipCard'

const getCardInSlot = ({ boardCardsInfo }: BoardModel, slot: number) => boardCardsInfo.boardCards[slot - 1]

/** One of the ten community card slots, which are numbered from 1. */
export function BoardCard({ table, slot }: { table: GameDataService; slot: number }) {
  const [card] = useState(() => new BoardCardController(getCardInSlot(table.boardModel, slot)))
  useEvent(table, `${PokerEventNames.BOARD_CARD}_${slot}`, card.onUpdate)
  useEvent(table, PokerEventNames.BOARD_UPDATE, (board) => card.redraw(getCardInSlot(board, slot)))
  useEffect(() => () => card.redraw(), [card])
  const view = useViewState(card.view)
  if (view.kind === 'empty') return null

  const isSecond = isOnSecondBoard(slot)
  const position = getLayoutStyle(BoardCardSlots, 'boardCard')[slot]
  return (
    <View
      style={[
        getLayoutStyle(BoardCardsStyle, isSecond ? 'cardContainerRit' : 'cardContainer'),
        { left: `${position?.x ?? 0}%`, top: `${position?.y ?? 0}%` },
      ]}
    >
      {view.kind === 'rest' ? (
        <Card {...getCardFaceProps(view.card.boardCard)} />
      ) : (
        <DealtCard view={view} onEnd={card.onDealEnd} />
      )}
      {view.isGrey && <View style={getLayoutStyle(BoardCardsStyle, isSecond ? 'disableCardRit' : 'disableCard')} />}
    </View>
  )
}

/** Flips a card face up. A flop card then slides from the first slot to its own slot. */
function DealtCard({ view, onEnd }: { view: Extract<BoardCardView, { card: BoardCardModel }>; onEnd: () => void }) {
  const { card, kind } = view
  const { flipDuration, moveDelay, boardCardDuration, ritBoardCardDuration } = BoardCardDurations
  const doesSlide = kind === 'flipAndMove'
  const slideStart = flipDuration + moveDelay
  const slideEnd = slideStart + (isOnSecondBoard(card.cardIndex) ? ritBoardCardDuration : boardCardDuration)
  const time = useTimeline({
    length: doesSlide ? slideEnd : flipDuration,
    delay: delayForBoardCards(card),
    onEnd,
  })
  const startOffset = doesSlide ? -(StaticKey.BOARD_CARD_POSITIONS[card.cardIndex]?.x ?? 0) : 0
  const translateX = interpolateOverTime(time, [
    [slideStart, startOffset],
    [slideEnd, 0],
  ])
  return (
    <AnimatedView style={{ width: '100%', height: '100%', transform: [{ translateX }] }}>
      <FlipCard front={getCardBasedOnTheme(card.boardCard)} back={getBackCard()} time={time} duration={flipDuration} />
    </AnimatedView>
  )
}
