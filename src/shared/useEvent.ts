import { useLayoutEffect, useReducer, useRef } from 'react'
import type { EventEmitter, Handler, EventMap } from './EventEmitter'

/** Subscribes to an event while the view is mounted. Calls the handler of the latest render. */
export function useEvent<Events extends EventMap, Name extends keyof Events & string>(
  emitter: EventEmitter<Events>,
  name: Name,
  handler: Handler<Events[Name]>,
) {
  const latestHandler = useRef(handler)
  // Use layout effects, because a message can arrive before React runs other effects.
  useLayoutEffect(() => {
    latestHandler.current = handler
  })
  useLayoutEffect(() => {
    const callLatestHandler: Handler<Events[Name]> = (...values) => latestHandler.current(...values)
    emitter.on(name, callLatestHandler)
    return () => void emitter.off(name, callLatestHandler)
  }, [emitter, name])
}

/** Renders the view again whenever the event is emitted. */
export function useRenderOnEvent<Events extends EventMap>(emitter: EventEmitter<Events>, name: keyof Events & string) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  useEvent(emitter, name, redraw)
}
