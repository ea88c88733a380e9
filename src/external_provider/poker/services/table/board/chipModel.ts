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
  /** The index in `players` of the seat that has won the pot, or -1. */
  winningIndex: number
  isRit: boolean
}

export const createChipModel = (chipValue = 0): ChipModel => ({
  chipValue,
  chipState: ChipState.INIT,
  chipAction: ChipAction.NONE,
  dealerRound: DealerRoundType.PRE_FLOP,
  moveAnimationType: MoveAnimationType.TOP,
  delay: 0,
  winningIndex: -1,
  isRit: false,
})

/** Whether a bet already belongs to the pot, even if its chips are still moving. */
export const isBetCollected = ({ chipState }: ChipModel) =>
  chipState === ChipState.ROUND || chipState === ChipState.WINNING
