import { log } from './log'

/** What a handler takes is agreed between the one who emits and the one who listens. */
// oxlint-disable-next-line typescript/no-explicit-any
export type Handler = (...values: any[]) => void

type Listener = { handler: Handler; once: boolean }

/**
 * Every bus of the app. "error" is an event like any other.
 * The lists are replaced, never changed, so an emit walks over the handlers that were there when it began:
 * one that is removed meanwhile is still called that once.
 */
export class EventEmitter {
  private lists = new Map<string, readonly Listener[]>()

  on(name: string, handler: Handler) {
    return this.add(name, { handler, once: false })
  }

  once(name: string, handler: Handler) {
    return this.add(name, { handler, once: true })
  }

  /** Takes off one handler; with the name alone, every handler of that event. */
  off(name: string, handler?: Handler) {
    const rest = handler ? (this.lists.get(name) ?? []).filter((one) => one.handler !== handler) : []
    if (rest.length) this.lists.set(name, rest)
    else this.lists.delete(name)
    return this
  }

  removeListener(name: string, handler?: Handler) {
    return this.off(name, handler)
  }

  removeAllListeners(name?: string) {
    if (name === undefined) this.lists.clear()
    else this.lists.delete(name)
    return this
  }

  emit(name: string, ...values: unknown[]) {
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

/** Hears several events, each for as long as the others. Gives the function that ends it. */
export function hear(...heard: [bus: EventEmitter | undefined, name: string, handler: Handler][]) {
  for (const [bus, name, handler] of heard) bus?.on(name, handler)
  return () => {
    for (const [bus, name, handler] of heard) bus?.off(name, handler)
  }
}
