import { useEffect, useReducer, useRef } from 'react'
import type { EventEmitter, Handler } from './EventEmitter'

/**
 * Hears one event while the view is mounted. It takes off only its own handler, from the very emitter
 * it was given: asking for a closed table's session would bring it back to life.
 */
export function useEvent(emitter: EventEmitter, name: string, handler: Handler) {
  const latest = useRef(handler)
  useEffect(() => {
    latest.current = handler
  })
  useEffect(() => {
    const hear: Handler = (...values) => latest.current(...values)
    emitter.on(name, hear)
    return () => void emitter.off(name, hear)
  }, [emitter, name])
}

/** Draws the view again at each event. */
export function useRedraw(emitter: EventEmitter, name: string) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  useEvent(emitter, name, redraw)
}
