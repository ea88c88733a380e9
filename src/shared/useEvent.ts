import { useEffect, useReducer, useRef } from 'react'
import type { EventEmitter, Handler, ValuesByEvent } from './EventEmitter'

/**
 * Hears one event while the view is mounted. It takes off only its own handler, from the very emitter
 * it was given: asking for a closed table's session would bring it back to life.
 */
export function useEvent<Events extends ValuesByEvent, Name extends keyof Events & string>(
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

/** Draws the view again at each event. */
export function useRedraw<Events extends ValuesByEvent>(emitter: EventEmitter<Events>, name: keyof Events & string) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  useEvent(emitter, name, redraw)
}
