import { Animated, Easing } from 'react-native'
import { OUT_OF_SIGHT } from '#platform/sliding.types'
import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { reducedMotion } from '#shared/views/reducedMotion'

const SLIDE_MS = 350
/** Share of the screen beyond which a drag changes the table. */
const FAR = 0.2
/** Points a millisecond: a flick changes the table on a shorter way. */
const QUICK = 0.3
const FLICK_FROM = 20

const guard = () => MultiClickHandler.getInstance()

/**
 * Tables side by side in a ring. One fills the screen, and a drag pulls its neighbour after it. Only the shifts change
 * while tables move; no table is drawn anew.
 */
export class TableCarousel<Table extends object> {
  private shifts = new WeakMap<Table, Animated.Value>()
  private shown: Table[] = []
  private isHeld = false

  constructor(
    private tables: Table[],
    private front: Table | undefined,
    /** Hears which tables can be seen, the one in front first: one, or two while they slide. */
    private onShown: (tables: Table[]) => void,
  ) {}

  /** How far a table is off its place on screen. */
  shiftOf(table: Table) {
    const shift = this.shifts.get(table) ?? new Animated.Value(table === this.front ? 0 : OUT_OF_SIGHT)
    this.shifts.set(table, shift)
    return shift
  }

  private get width() {
    return StaticKey.SCREEN_DIMENSION.width
  }

  get isSwipeable() {
    return this.tables.length > 1
  }

  /** Tables were opened or closed. Where the one in front is gone, the last one follows. */
  take(tables: Table[], opened?: Table) {
    this.tables = tables
    const stays = this.front && tables.includes(this.front)
    this.front = opened ?? (stays ? this.front : tables.at(-1))
    this.settle()
  }

  /** At once, whatever was moving. */
  bringToFront(front: Table) {
    this.front = front
    this.settle()
  }

  /** Everything lies still: one table on screen, the others out of sight. */
  settle = () => {
    const { front } = this
    this.isHeld = false
    for (const table of this.tables) this.shiftOf(table).setValue(table === front ? 0 : OUT_OF_SIGHT)
    if (front) this.show([front])
    guard().disable()
  }

  // A drag

  /** Taps and drags exclude each other, on all tables together. */
  grab = () => {
    this.isHeld = false
    guard().enable(ClickHandler.ACTIVE_TABLE_SWIPE, () => (this.isHeld = true))
  }

  drag = (distance: number) => {
    const { front } = this
    if (!this.isHeld || !distance || !front) return
    const beside = this.neighbour(distance)
    for (const table of this.shown) if (table !== front && table !== beside) this.shiftOf(table).setValue(OUT_OF_SIGHT)
    this.shiftOf(front).setValue(distance)
    this.shiftOf(beside).setValue(distance - Math.sign(distance) * this.width)
    this.show([front, beside])
  }

  /** `speed` in points a millisecond. */
  letGo = (distance: number, speed = 0) => {
    const { front } = this
    if (!this.isHeld || !front) return
    this.isHeld = false
    // The finger may have come back to where it began.
    if (!distance) return this.settle()
    const side = Math.sign(distance)
    const isFlick = speed * side > QUICK && distance * side > FLICK_FROM
    const isFar = Math.abs(distance) / this.width > FAR
    const beside = this.neighbour(distance)
    if (isFar || isFlick) this.slide(beside, front, side)
    else this.slide(front, beside, -side)
  }

  /** The tables leave the screen, perhaps under the finger. */
  dispose = () => {
    this.tables.forEach((table) => this.shiftOf(table).stopAnimation())
    guard().disable()
  }

  /** A drag to the right shows the table before. */
  private neighbour(distance: number): Table {
    const { length } = this.tables
    const place = this.tables.indexOf(this.front as Table) - Math.sign(distance)
    return this.tables[(place + length) % length] as Table
  }

  private slide(comes: Table, goes: Table, side: number) {
    this.front = comes
    this.show([comes, goes])
    const move = (table: Table, toValue: number) =>
      Animated.timing(this.shiftOf(table), {
        toValue,
        duration: reducedMotion.isOn ? 0 : SLIDE_MS,
        easing: Easing.out(Easing.quad),
        useNativeDriver: StaticKey.USE_NATIVE_DRIVER,
      })
    Animated.parallel([move(comes, 0), move(goes, side * this.width)]).start(({ finished }) => {
      // Whoever cut the motion short has placed the tables himself.
      if (finished) this.settle()
    })
  }

  private show(tables: Table[]) {
    if (tables.length === this.shown.length && tables.every((table, place) => table === this.shown[place])) return
    this.shown = tables
    this.onShown(tables)
  }
}
