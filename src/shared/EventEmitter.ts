import { log } from './log'

/** The values of each event, by its name. A bus that does not say them takes any. */
// oxlint-disable-next-line typescript/no-explicit-any
export type ValuesByEvent = Record<string, any[]>
export type Handler<Values extends unknown[] = ValuesByEvent[string]> = (...values: Values) => void

type Listener = { handler: Handler; once: boolean }

/**
 * Every bus of the app. "error" is an event like any other.
 * The lists are replaced, never changed, so an emit walks over the handlers that were there when it began:
 * one that is removed meanwhile is still called that once.
 */
export class EventEmitter<Events extends ValuesByEvent = ValuesByEvent> {
  /** Never set. It tells the compiler the events of a subclass: without it `hear` would take any name there. */
  readonly events?: Events
  private lists = new Map<string, readonly Listener[]>()

  on<Name extends keyof Events & string>(name: Name, handler: Handler<Events[Name]>) {
    return this.add(name, { handler, once: false })
  }

  once<Name extends keyof Events & string>(name: Name, handler: Handler<Events[Name]>) {
    return this.add(name, { handler, once: true })
  }

  /** Takes off one handler; with the name alone, every handler of that event. */
  off<Name extends keyof Events & string>(name: Name, handler?: Handler<Events[Name]>) {
    const rest = handler ? (this.lists.get(name) ?? []).filter((one) => one.handler !== handler) : []
    if (rest.length) this.lists.set(name, rest)
    else this.lists.delete(name)
    return this
  }

  removeListener<Name extends keyof Events & string>(name: Name, handler?: Handler<Events[Name]>) {
    return this.off(name, handler)
  }

  removeAllListeners(name?: string) {
    if (name === undefined) this.lists.clear()
    else this.lists.delete(name)
    return this
  }

  emit<Name extends keyof Events & string>(name: Name, ...values: Events[Name]) {
    const list = this.lists.get(name)
    if (!list) return false
    for (const { handler, once } of list) {
      if (once) this.off(name, handler)
      try {
        handler(...values)
      } catch (error) {
        // One broken view must not keep the others from hearing the event.
        log('EVENT', name, error)
      }
    }
    return true
  }

  listenerCount(name?: string) {
    if (name !== undefined) return this.lists.get(name)?.length ?? 0
    let count = 0
    for (const list of this.lists.values()) count += list.length
    return count
  }

  private add(name: string, listener: Listener) {
    this.lists.set(name, [...(this.lists.get(name) ?? []), listener])
    return this
  }
}

/** Hears several events of one bus, each for as long as the others. Gives the function that ends it. */
export function hear<Events extends ValuesByEvent, Names extends (keyof Events & string)[]>(
  bus: EventEmitter<Events> | undefined,
  // Each handler is checked against the event that stands before it.
  ...heard: { [At in keyof Names]: [name: Names[At], handler: Handler<Events[Names[At]]>] }
) {
  for (const [name, handler] of heard) bus?.on(name, handler)
  return () => {
    for (const [name, handler] of heard) bus?.off(name, handler)
  }
}
