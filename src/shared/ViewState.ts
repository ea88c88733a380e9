/** Holds the state that a view shows. The view renders again when `show` replaces the state with a different one. */
export class ViewState<View> {
  private watchers = new Set<() => void>()
  constructor(public current: View) {}

  show = (next: View) => {
    if (Object.is(next, this.current)) return
    this.current = next
    Array.from(this.watchers).forEach((redraw) => redraw())
  }

  watch = (redraw: () => void) => {
    this.watchers.add(redraw)
    return () => void this.watchers.delete(redraw)
  }

  getSnapshot = () => this.current
}
