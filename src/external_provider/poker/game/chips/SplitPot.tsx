import type { Animated } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Chip } from './Chip'
import { MoveChip } from './MoveChip'
import { MoveRotate, MoveRotateChip } from './MoveRotateChip'
import { type PotPlace, toMiddle, toWinner } from './potPlace'
import { ScaleInOutChip } from './ScaleInOutChip'
import type { PotsView } from './SplitPotsController'
import { StretchRotateChip } from './StretchRotateChip'

/** Milliseconds. */
const UNFOLD = 200
const SLIDE = 200
const SWELL_STEP = 400
const FLIGHT = 400

/** How long the row moves. */
export function lengthOf(view: PotsView) {
  if (view.kind === 'unfold') return UNFOLD
  if (view.kind === 'swell') return 2 * SWELL_STEP
  if (view.kind === 'payOut') return view.wait + Math.max(...view.pots.map(({ delay }) => delay)) + FLIGHT
  return SLIDE
}

type SplitPotProps = { table: GameDataService; view: PotsView; index: number; place: PotPlace; time: Animated.Value }

/** One pot, taking its part in what the row does. */
export function SplitPot({ table, view, index, place, time }: SplitPotProps) {
  const { chipValue: amount = 0, delay = 0, winningIndex = -1 } = view.pots[index] ?? {}
  if (!(amount > 0)) return null
  const pot = { table, amount, time }
  const here = { x: 0, y: 0 }
  const farEnd = place.width - (StaticKey.CHIP_MERGE_POSITION.chipIconWidth ?? 0)
  const isTwice = table.boardModel.boardCardsInfo.runItTwice

  switch (view.kind) {
    case 'unfold':
      return <StretchRotateChip {...pot} farEnd={farEnd} duration={UNFOLD} />
    case 'split':
      return <MoveChip {...pot} from={toMiddle(place, isTwice)} to={here} duration={SLIDE} />
    case 'merge':
      return <MoveChip {...pot} from={here} to={toMiddle(place, isTwice)} duration={SLIDE} />
    case 'payOut': {
      const path = [here, { x: farEnd, y: 0 }, toWinner(place, winningIndex, table.boardModel)] as const
      const flight = { way: MoveRotate.OUT, path, start: view.wait + delay, duration: FLIGHT }
      return <MoveRotateChip {...pot} flight={flight} />
    }
    case 'swell':
      if (view.hasGrown[index]) return <ScaleInOutChip {...pot} step={SWELL_STEP} />
  }
  return <Chip table={table} amount={amount} />
}
