import { type RefObject, useEffect } from 'react'
import type { ScrollView } from 'react-native'

/** A shorter way is a click. */
const DRAG = 5

/** Rows that run past the edge follow a mouse as they follow a finger: its wheel, and its drag. */
export function useMouseScroll(row: RefObject<ScrollView | null>) {
  useEffect(() => {
    const element = row.current?.getScrollableNode() as HTMLElement | undefined
    if (!element) return
    let from: { x: number; left: number } | undefined
    let isDragged = false

    const onWheel = (event: WheelEvent) => {
      if (element.scrollWidth > element.clientWidth && !event.deltaX) element.scrollLeft += event.deltaY
    }
    const onDown = ({ clientX, button }: MouseEvent) => {
      isDragged = false
      if (button === 0) from = { x: clientX, left: element.scrollLeft }
    }
    const onMove = ({ clientX, buttons }: MouseEvent) => {
      if (!buttons) from = undefined
      if (!from) return
      isDragged ||= Math.abs(clientX - from.x) > DRAG
      if (isDragged) element.scrollLeft = from.left + from.x - clientX
    }
    // The button under the mouse was held, not pressed.
    const onClick = (event: MouseEvent) => {
      if (isDragged) event.stopPropagation()
      isDragged = false
    }
    const ends = new AbortController()
    const { signal } = ends
    element.addEventListener('wheel', onWheel, { passive: true, signal })
    element.addEventListener('mousedown', onDown, { signal })
    window.addEventListener('mousemove', onMove, { signal })
    element.addEventListener('click', onClick, { capture: true, signal })
    return () => ends.abort()
  }, [row])
}
