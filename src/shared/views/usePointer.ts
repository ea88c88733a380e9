import { useState } from 'react'

/** Whether the mouse is over something that can be pressed, which gets `watch`. A finger never counts. */
export function usePointer(isDisabled = false) {
  const [isOver, setOver] = useState(false)
  const [watch] = useState(() => ({ onHoverIn: () => setOver(true), onHoverOut: () => setOver(false) }))
  return { isOver: isOver && !isDisabled, watch }
}
