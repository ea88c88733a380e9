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

type PlayerChipProps = { table: GameDataService; place: SeatPosition; chip: PlayerChipController }

/** The bet in front of a seat. */
export function PlayerChip({ table, place, chip }: PlayerChipProps) {
  useEvent(table, `${PokerEventNames.UPDATE_CHIP}_${place.seat}`, chip.updateChipInfo)
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => chip.redraw(players[place.seat]?.chipModel))
  const view = useViewState(chip.view)
  const money = useMoneyFormat(table)
  if (view.kind === 'empty') return null
  const shown = view.kind === 'grow' ? view.from : view.amount
  const motion = { table, place, money, onEnd: chip.onMotionEnd }
  return (
    <View style={getBetBoxStyle(place, shown, money)}>
      {view.kind === 'rest' && <Chip table={table} amount={shown} />}
      {view.kind === 'grow' && <GrowingBet {...motion} view={view} />}
      {(view.kind === 'flyIn' || view.kind === 'sweep') && <FlyingBet key={view.kind} {...motion} view={view} />}
    </View>
  )
}

type MotionProps<Kind> = {
  table: GameDataService
  place: SeatPosition
  money: MoneyFormat
  view: Extract<ChipView, { kind: Kind }>
  onEnd: () => void
}

function FlyingBet({ table, place, money, view, onEnd }: MotionProps<'flyIn' | 'sweep'>) {
  const time = useTimeline({ length: FLIGHT_MS, onEnd })
  const ways = getBetChipOffsets(place, view.amount, money)
  const here = { x: 0, y: 0 }
  const flight: Omit<Flight, 'duration'> =
    view.kind === 'flyIn'
      ? { direction: MoveRotate.IN, path: [ways.seat, ways.farEnd, here] }
      : { direction: MoveRotate.OUT, path: [here, ways.farEnd, view.toShiftedPots ? ways.shiftedPots : ways.pots] }
  return <MoveRotateChip table={table} amount={view.amount} flight={{ ...flight, duration: FLIGHT_MS }} time={time} />
}

function GrowingBet({ table, place, money, view, onEnd }: MotionProps<'grow'>) {
  const time = useTimeline({ length: 3 * PULSE_STEP_MS, onEnd })
  const { seat } = getBetChipOffsets(place, view.amount, money)
  return <MoveScaleChip table={table} amount={view.from} from={seat} step={PULSE_STEP_MS} time={time} />
}
