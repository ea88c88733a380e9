import { type RefObject, useEffect } from 'react'
import type { ScrollView } from 'react-native'

/** Minimum distance in pixels that the mouse must move for a drag. A shorter movement is a click. */
const MIN_DRAG_PX = 5

/** Lets the player scroll a row with the mouse, by its wheel or by dragging. */
export function useMouseScroll(row: RefObject<ScrollView | null>) {
  useEffect(() => {
    const element = row.current?.getScrollableNode() as HTMLElement | undefined
    if (!element) return
    let dragStart: { x: number; left: number } | undefined
    let isDragged = false

    const onWheel = (event: WheelEvent) => {
      if (element.scrollWidth > element.clientWidth && !event.deltaX) element.scrollLeft += event.deltaY
    }
    const onDown = ({ clientX, button }: MouseEvent) => {
      isDragged = false
      if (button === 0) dragStart = { x: clientX, left: element.scrollLeft }
    }
    const onMove = ({ clientX, buttons }: MouseEvent) => {
      if (!buttons) dragStart = undefined
      if (!dragStart) return
      isDragged ||= Math.abs(clientX - dragStart.x) > MIN_DRAG_PX
      if (isDragged) element.scrollLeft = dragStart.left + dragStart.x - clientX
    }
    // After a drag, don't press the button under the mouse.
    const onClick = (event: MouseEvent) => {
      if (isDragged) event.stopPropagation()
      isDragged = false
    }
    const listeners = new AbortController()
    const { signal } = listeners
    element.addEventListener('wheel', onWheel, { passive: true, signal })
    element.addEventListener('mousedown', onDown, { signal })
    window.addEventListener('mousemove', onMove, { signal })
    element.addEventListener('click', onClick, { capture: true, signal })
    return () => listeners.abort()
  }, [row])
}
