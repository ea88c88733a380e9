import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useEvent } from '#shared/useEvent'

/** Returns whether there is a second board. Even a hand that is run twice has a single board until the river. */
export const hasSecondBoard = ({ boardCardsInfo }: BoardModel) => boardCardsInfo.boardCards.length > 5

/** Returns an animated offset: `distance` while there is a second board, otherwise 0. */
export function useSecondBoardShift(table: GameDataService, distance: number) {
  const getTargetShift = () => (hasSecondBoard(table.boardModel) ? 1 : 0)
  const [shift] = useState(() => new Animated.Value(getTargetShift()))
  useEvent(table, PokerEventNames.BOARD_UPDATE, () => shift.setValue(getTargetShift()))
  useEvent(table, PokerEventNames.BOARD_CARD_RESET_UPDATE, () => shift.setValue(0))
  useEvent(table, PokerEventNames.BOARD_CARD, (isNeeded) =>
    timing(shift, { toValue: isNeeded ? 1 : 0, duration: 400, delay: 200, easing: Easing.linear }).start(),
  )
  useEffect(() => () => shift.stopAnimation(), [shift])
  return shift.interpolate({ inputRange: [0, 1], outputRange: [0, distance] })
}
