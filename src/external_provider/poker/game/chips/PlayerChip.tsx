import { View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { useTimeline } from '#shared/views/useTimeline'
import type { Money } from './amountText'
import { betBox, betWays, type Seat } from './betPlace'
import { Chip } from './Chip'
import { type Flight, MoveRotate, MoveRotateChip } from './MoveRotateChip'
import { MoveScaleChip } from './MoveScaleChip'
import type { ChipView, PlayerChipController } from './PlayerChipController'
import { useMoney } from './useMoney'

const FLIGHT = 350
const PULSE_STEP = 150

type PlayerChipProps = { table: GameDataService; place: Seat; chip: PlayerChipController }

/** The bet in front of a seat. */
export function PlayerChip({ table, place, chip }: PlayerChipProps) {
  useEvent(table, `${PokerEventNames.UPDATE_CHIP}_${place.seat}`, chip.updateChipInfo)
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => chip.redraw(players[place.seat]?.chipModel))
  const view = useViewState(chip.view)
  const money = useMoney(table)
  if (view.kind === 'empty') return null
  const shown = view.kind === 'grow' ? view.from : view.amount
  const motion = { table, place, money, onEnd: chip.landed }
  return (
    <View style={betBox(place, shown, money)}>
      {view.kind === 'rest' && <Chip table={table} amount={shown} />}
      {view.kind === 'grow' && <GrowingBet {...motion} view={view} />}
      {(view.kind === 'flyIn' || view.kind === 'sweep') && <FlyingBet key={view.kind} {...motion} view={view} />}
    </View>
  )
}

type MotionProps<Kind> = {
  table: GameDataService
  place: Seat
  money: Money
  view: Extract<ChipView, { kind: Kind }>
  onEnd: () => void
}

function FlyingBet({ table, place, money, view, onEnd }: MotionProps<'flyIn' | 'sweep'>) {
  const time = useTimeline({ length: FLIGHT, onEnd })
  const ways = betWays(place, view.amount, money)
  const here = { x: 0, y: 0 }
  const flight: Omit<Flight, 'duration'> =
    view.kind === 'flyIn'
      ? { way: MoveRotate.IN, path: [ways.seat, ways.farEnd, here] }
      : { way: MoveRotate.OUT, path: [here, ways.farEnd, view.toSecondRow ? ways.secondRow : ways.pots] }
  return <MoveRotateChip table={table} amount={view.amount} flight={{ ...flight, duration: FLIGHT }} time={time} />
}

function GrowingBet({ table, place, money, view, onEnd }: MotionProps<'grow'>) {
  const time = useTimeline({ length: 3 * PULSE_STEP, onEnd })
  const { seat } = betWays(place, view.amount, money)
  return <MoveScaleChip table={table} amount={view.from} from={seat} step={PULSE_STEP} time={time} />
}
