import { View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useTimeline } from '#shared/views/useTimeline'
import type { MoneyFormat } from './formatAmount'
import { getBetBoxStyle, getBetChipOffsets, type SeatPosition } from './betPosition'
import { Chip } from './Chip'
import { type Flight, MoveRotate, MoveRotateChip } from './MoveRotateChip'
import { MoveScaleChip } from './MoveScaleChip'
import type { ChipView, PlayerChipController } from './PlayerChipController'
import { useMoneyFormat } from './useMoneyFormat'

const FLIGHT_MS = 350
const PULSE_STEP_MS = 150

type PlayerChipProps = { table: GameDataService; position: SeatPosition; chip: PlayerChipController }

/** The bet in front of a seat. */
export function PlayerChip({ table, position, chip }: PlayerChipProps) {
  useEvent(table, `${PokerEventNames.UPDATE_CHIP}_${position.seatIndex}`, chip.updateChipInfo)
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => chip.redraw(players[position.seatIndex]?.chipModel))
  const view = useViewState(chip.view)
  const money = useMoneyFormat(table)
  if (view.kind === 'empty') return null
  const shownAmount = view.kind === 'grow' ? view.from : view.amount
  const motion = { table, position, money, onEnd: chip.onMotionEnd }
  return (
    <View style={getBetBoxStyle(position, shownAmount, money)}>
      {view.kind === 'rest' && <Chip table={table} amount={shownAmount} />}
      {view.kind === 'grow' && <GrowingBet {...motion} view={view} />}
      {(view.kind === 'flyIn' || view.kind === 'sweep') && <FlyingBet key={view.kind} {...motion} view={view} />}
    </View>
  )
}

type MotionProps<Kind> = {
  table: GameDataService
  position: SeatPosition
  money: MoneyFormat
  view: Extract<ChipView, { kind: Kind }>
  onEnd: () => void
}

function FlyingBet({ table, position, money, view, onEnd }: MotionProps<'flyIn' | 'sweep'>) {
  const time = useTimeline({ length: FLIGHT_MS, onEnd })
  const offsets = getBetChipOffsets(position, view.amount, money)
  const restingPoint = { x: 0, y: 0 }
  const flight: Omit<Flight, 'duration'> =
    view.kind === 'flyIn'
      ? { direction: MoveRotate.IN, path: [offsets.seat, offsets.farEnd, restingPoint] }
      : {
          direction: MoveRotate.OUT,
          path: [restingPoint, offsets.farEnd, view.toShiftedPots ? offsets.shiftedPots : offsets.pots],
        }
  return <MoveRotateChip table={table} amount={view.amount} flight={{ ...flight, duration: FLIGHT_MS }} time={time} />
}

function GrowingBet({ table, position, money, view, onEnd }: MotionProps<'grow'>) {
  const time = useTimeline({ length: 3 * PULSE_STEP_MS, onEnd })
  const { seat } = getBetChipOffsets(position, view.amount, money)
  return <MoveScaleChip table={table} amount={view.from} from={seat} step={PULSE_STEP_MS} time={time} />
}
