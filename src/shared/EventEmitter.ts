import { logWarning } from './log'

/** Arguments of each event, by the event's name. A bus without a type parameter accepts any event. */
// oxlint-disable-next-line typescript/no-explicit-any
export type EventMap = Record<string, any[]>
export type Handler<Values extends unknown[] = EventMap[string]> = (...values: Values) => void

type Listener = { handler: Handler; once: boolean }

/**
 * Event bus that is used in the whole app. "error" is an event like any other. `emit` calls the handlers that were
 * subscribed when it started, even if one of them has been removed since, because the lists are replaced and never
 * changed.
 */
export class EventEmitter<Events extends EventMap = EventMap> {
  /** Never set. Without it, the compiler would let `subscribe` accept any event name for a subclass. */
  readonly events?: Events
  private listenersByEvent = new Map<string, readonly Listener[]>()

  on<Name extends keyof Events & string>(name: Name, handler: Handler<Events[Name]>) {
    return this.add(name, { handler, once: false })
  }

  once<Name extends keyof Events & string>(name: Name, handler: Handler<Events[Name]>) {
    return this.add(name, { handler, once: true })
  }

  /** Removes one handler, or all handlers of the event if none is given. */
  off<Name extends keyof Events & string>(name: Name, handler?: Handler<Events[Name]>) {
    const remaining = handler
      ? (this.listenersByEvent.get(name) ?? []).filter((listener) => listener.handler !== handler)
      : []
    if (remaining.length) this.listenersByEvent.set(name, remaining)
    else this.listenersByEvent.delete(name)
    return this
  }

  removeListener<Name extends keyof Events & string>(name: Name, handler?: Handler<Events[Name]>) {
    return this.off(name, handler)
  }

  removeAllListeners(name?: string) {
    if (name === undefined) this.listenersByEvent.clear()
    else this.listenersByEvent.delete(name)
    return this
  }

  emit<Name extends keyof Events & string>(name: Name, ...values: Events[Name]) {
    const listeners = this.listenersByEvent.get(name)
    if (!listeners) return false
    for (const { handler, once } of listeners) {
      if (once) this.off(name, handler)
      try {
        handler(...values)
      } catch (error) {
        // A handler that throws must not keep the others from receiving the event.
        logWarning('EVENT', name, error)
      }
    }
    return true
  }

  listenerCount(name?: string) {
    if (name !== undefined) return this.listenersByEvent.get(name)?.length ?? 0
    let count = 0
    for (const listeners of this.listenersByEvent.values()) count += listeners.length
    return count
  }

  private add(name: string, listener: Listener) {
    this.listenersByEvent.set(name, [...(this.listenersByEvent.get(name) ?? []), listener])
    return this
  }
}

/** Subscribes to several events of one bus; returns the function that unsubscribes from all. */
export function subscribe<Events extends EventMap, Names extends (keyof Events & string)[]>(
  bus: EventEmitter<Events> | undefined,
  // Pairs of an event name and its handler. The compiler checks the arguments of each handler.
  ...subscriptions: { [Index in keyof Names]: [name: Names[Index], handler: Handler<Events[Names[Index]]>] }
) {
  for (const [name, handler] of subscriptions) bus?.on(name, handler)
  return () => {
    for (const [name, handler] of subscriptions) bus?.off(name, handler)
  }
}
