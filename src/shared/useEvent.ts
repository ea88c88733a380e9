import { useEffect, useReducer, useRef } from 'react'
import type { EventEmitter, Handler, EventMap } from './EventEmitter'

/**
 * Subscribes to an event while the view is mounted. When it unsubscribes, it uses the same emitter and doesn't look it
 * up again, because that would create a new session for a closed table.
 */
export function useEvent<Events extends EventMap, Name extends keyof Events & string>(
  emitter: EventEmitter<Events>,
  name: Name,
  handler: Handler<Events[Name]>,
) {
  const latest = useRef(handler)
  useEffect(() => {
    latest.current = handler
  })
  useEffect(() => {
    const hear: Handler<Events[Name]> = (...values) => latest.current(...values)
    emitter.on(name, hear)
    return () => void emitter.off(name, hear)
  }, [emitter, name])
}

/** Renders the view again whenever the event is emitted. */
export function useRenderOnEvent<Events extends EventMap>(emitter: EventEmitter<Events>, name: keyof Events & string) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  useEvent(emitter, name, redraw)
}
