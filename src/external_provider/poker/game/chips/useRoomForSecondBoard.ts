import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'

/** A hand that is run twice has one board until its river. */
export const hasSecondBoard = ({ boardCardsInfo }: BoardModel) => boardCardsInfo.boardCards.length > 5

/** How far a row stands from its place: so many points `way` while a second board lies on the table. */
export function useRoomForSecondBoard(table: GameDataService, way: number) {
  const isThere = () => (hasSecondBoard(table.boardModel) ? 1 : 0)
  const [shift] = useState(() => new Animated.Value(isThere()))
  useEvent(table, PokerEventNames.BOARD_UPDATE, () => shift.setValue(isThere()))
  useEvent(table, PokerEventNames.BOARD_CARD_RESET_UPDATE, () => shift.setValue(0))
  useEvent(table, PokerEventNames.BOARD_CARD, (isComing) =>
    timing(shift, { toValue: isComing ? 1 : 0, duration: 400, delay: 200, easing: Easing.linear }).start(),
  )
  useEffect(() => () => shift.stopAnimation(), [shift])
  return Animated.multiply(shift, way)
}
