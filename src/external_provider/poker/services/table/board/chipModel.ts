import { ChipAction, ChipState, DealerRoundType, MoveAnimationType } from '#poker/core/TableEnums'

/** Chips in front of a seat, in the main pot or in a side pot. */
export type ChipModel = {
  chipValue: number
  chipState: ChipState
  chipAction: ChipAction
  dealerRound: DealerRoundType
  moveAnimationType: MoveAnimationType
  /** Milliseconds before the chips begin to move. */
  delay: number
  /** The seat index to which a won pot goes; -1 none. */
  winningIndex: number
  isRit: boolean
}

export const freshChips = (chipValue = 0): ChipModel => ({
  chipValue,
  chipState: ChipState.INIT,
  chipAction: ChipAction.NONE,
  dealerRound: DealerRoundType.PRE_FLOP,
  moveAnimationType: MoveAnimationType.TOP,
  delay: 0,
  winningIndex: -1,
  isRit: false,
})

/** Bets that have been collected: they belong to the pot, though they may still be seen moving there. */
export const isCollected = ({ chipState }: ChipModel) =>
  chipState === ChipState.ROUND || chipState === ChipState.WINNING
