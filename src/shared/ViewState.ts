/** What a view shows now. Each change is a new value, so that React redraws exactly then. */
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

  read = () => this.current
}
