import type { Animated } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Chip } from './Chip'
import { MoveChip } from './MoveChip'
import { MoveRotate, MoveRotateChip } from './MoveRotateChip'
import { type PotPosition, getOffsetToMergePosition, getOffsetToWinner } from './potPosition'
import { ScaleInOutChip } from './ScaleInOutChip'
import type { PotsView } from './SplitPotsController'
import { StretchRotateChip } from './StretchRotateChip'

const UNFOLD_MS = 200
const SLIDE_MS = 200
const SWELL_STEP_MS = 400
const FLIGHT_MS = 400

/** Returns how long the animation of all pots takes, in ms. */
export function getPotAnimationDuration(view: PotsView) {
  if (view.kind === 'unfold') return UNFOLD_MS
  if (view.kind === 'swell') return 2 * SWELL_STEP_MS
  if (view.kind === 'payOut') return view.wait + Math.max(...view.pots.map(({ delay }) => delay)) + FLIGHT_MS
  return SLIDE_MS
}

type SplitPotProps = {
  table: GameDataService
  view: PotsView
  index: number
  position: PotPosition
  time: Animated.Value
}

/** One pot. All pots in the row are animated together. */
export function SplitPot({ table, view, index, position, time }: SplitPotProps) {
  const { chipValue: amount = 0, delay = 0, winningIndex = -1 } = view.pots[index] ?? {}
  if (!(amount > 0)) return null
  const pot = { table, amount, time }
  const restingPoint = { x: 0, y: 0 }
  const farEnd = position.width - (StaticKey.CHIP_MERGE_POSITION.chipIconWidth ?? 0)
  const isRunTwice = table.boardModel.boardCardsInfo.runItTwice

  switch (view.kind) {
    case 'unfold':
      return <StretchRotateChip {...pot} farEnd={farEnd} duration={UNFOLD_MS} />
    case 'split':
      return (
        <MoveChip
          {...pot}
          from={getOffsetToMergePosition(position, isRunTwice)}
          to={restingPoint}
          duration={SLIDE_MS}
        />
      )
    case 'merge':
      return (
        <MoveChip
          {...pot}
          from={restingPoint}
          to={getOffsetToMergePosition(position, isRunTwice)}
          duration={SLIDE_MS}
        />
      )
    case 'payOut': {
      const path = [
        restingPoint,
        { x: farEnd, y: 0 },
        getOffsetToWinner(position, winningIndex, table.boardModel),
      ] as const
      const flight = { direction: MoveRotate.OUT, path, start: view.wait + delay, duration: FLIGHT_MS }
      return <MoveRotateChip {...pot} flight={flight} />
    }
    case 'swell':
      if (view.hasGrown[index]) return <ScaleInOutChip {...pot} step={SWELL_STEP_MS} />
  }
  return <Chip table={table} amount={amount} />
}
