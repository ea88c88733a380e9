import { Animated, Easing } from 'react-native'
import { HIDDEN_OFFSET } from '#platform/sliding.types'
import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { reducedMotion } from '#shared/views/reducedMotion'

const SLIDE_MS = 350
/** A drag over more than this fraction of the screen width switches to the neighbouring table. */
const MIN_DRAG_FRACTION = 0.2
/** Minimum speed of a flick, in points per ms. A flick switches tables over a shorter distance than a drag. */
const MIN_FLICK_SPEED = 0.3
const MIN_FLICK_DISTANCE = 20

const getTapGuard = () => MultiClickHandler.getInstance()

/**
 * A circular carousel of tables. One table fills the screen, and a drag pulls in a neighbouring table. The tables have
 * animated offsets, so they move without being rendered again.
 */
export class TableCarousel<Table extends object> {
  private offsets = new WeakMap<Table, Animated.Value>()
  private visibleTables: Table[] = []
  private isDragging = false

  constructor(
    private tables: Table[],
    private front: Table | undefined,
    /** Receives the visible tables, with the one in front first. Two tables are visible while they slide. */
    private onVisibleTablesChange: (tables: Table[]) => void,
  ) {}

  /** Returns a table's animated horizontal offset, which is 0 for a table that fills the screen. */
  getOffset(table: Table) {
    const offset = this.offsets.get(table) ?? new Animated.Value(table === this.front ? 0 : HIDDEN_OFFSET)
    this.offsets.set(table, offset)
    return offset
  }

  private get width() {
    return StaticKey.SCREEN_DIMENSION.width
  }

  get isSwipeable() {
    return this.tables.length > 1
  }

  /** Updates the tables and brings `opened` to the front. If the one in front was closed, the last one replaces it. */
  setTables(tables: Table[], opened?: Table) {
    this.tables = tables
    const isFrontOpen = this.front && tables.includes(this.front)
    this.front = opened ?? (isFrontOpen ? this.front : tables.at(-1))
    this.settle()
  }

  /** Brings a table to the front without animation. */
  bringToFront(front: Table) {
    this.front = front
    this.settle()
  }

  /** Stops all movement, with one table on the screen and the others out of sight. */
  settle = () => {
    const { front } = this
    this.isDragging = false
    for (const table of this.tables) this.getOffset(table).setValue(table === front ? 0 : HIDDEN_OFFSET)
    if (front) this.setVisibleTables([front])
    getTapGuard().disable()
  }

  /** Starts a drag, unless a tap is still being handled at any table. Taps are ignored during a drag. */
  startDrag = () => {
    this.isDragging = false
    getTapGuard().enable(ClickHandler.ACTIVE_TABLE_SWIPE, () => (this.isDragging = true))
  }

  dragTables = (distance: number) => {
    const { front } = this
    if (!this.isDragging || !distance || !front) return
    const neighbour = this.getNeighbour(distance)
    for (const table of this.visibleTables)
      if (table !== front && table !== neighbour) this.getOffset(table).setValue(HIDDEN_OFFSET)
    this.getOffset(front).setValue(distance)
    this.getOffset(neighbour).setValue(distance - Math.sign(distance) * this.width)
    this.setVisibleTables([front, neighbour])
  }

  /** `speed` is in points per ms. */
  endDrag = (distance: number, speed = 0) => {
    const { front } = this
    if (!this.isDragging || !front) return
    this.isDragging = false
    // If the finger has returned to where it started, the tables stay where they are.
    if (!distance) return this.settle()
    const direction = Math.sign(distance)
    const isFlick = speed * direction > MIN_FLICK_SPEED && distance * direction > MIN_FLICK_DISTANCE
    const isFar = Math.abs(distance) / this.width > MIN_DRAG_FRACTION
    const neighbour = this.getNeighbour(distance)
    if (isFar || isFlick) this.slideTables(neighbour, front, direction)
    else this.slideTables(front, neighbour, -direction)
  }

  /** Stops the animations. Called when the tables leave the screen, possibly during a drag. */
  dispose = () => {
    this.tables.forEach((table) => this.getOffset(table).stopAnimation())
    getTapGuard().disable()
  }

  /** Returns the table that a drag pulls in; a drag to the right shows the previous one. */
  private getNeighbour(distance: number): Table {
    const { length } = this.tables
    const index = this.tables.indexOf(this.front as Table) - Math.sign(distance)
    return this.tables[(index + length) % length] as Table
  }

  private slideTables(incoming: Table, outgoing: Table, direction: number) {
    this.front = incoming
    this.setVisibleTables([incoming, outgoing])
    const createSlideAnimation = (table: Table, toValue: number) =>
      Animated.timing(this.getOffset(table), {
        toValue,
        duration: reducedMotion.isOn ? 0 : SLIDE_MS,
        easing: Easing.out(Easing.quad),
        useNativeDriver: StaticKey.USE_NATIVE_DRIVER,
      })
    Animated.parallel([
      createSlideAnimation(incoming, 0),
      createSlideAnimation(outgoing, direction * this.width),
    ]).start(({ finished }) => {
      // If another movement has interrupted the animation, the tables are already in position.
      if (finished) this.settle()
    })
  }

  private setVisibleTables(tables: Table[]) {
    const before = this.visibleTables
    if (tables.length === before.length && tables.every((table, index) => table === before[index])) return
    this.visibleTables = tables
    this.onVisibleTablesChange(tables)
  }
}
