import { useState } from 'react'

/** Returns whether the mouse is over a button, and the props that the button needs for this. Ignores touches. */
export function useHover(isDisabled = false) {
  const [isOver, setOver] = useState(false)
  const [hoverProps] = useState(() => ({ onHoverIn: () => setOver(true), onHoverOut: () => setOver(false) }))
  return { isOver: isOver && !isDisabled, hoverProps }
}
