import { SECOND_TAP_MS } from '#shared/secondTap'
import { useIsInSight } from '#shared/views/sight'

const isTyping = () => !!document.activeElement?.matches('input, textarea')

/** Whoever types stays in his field, and whoever is in something that lies above stays there: that comes later in the page. */
function lead(place: HTMLElement | null) {
  const before = document.activeElement as HTMLElement | null
  if (!place || !before || isTyping()) return
  const isLater = place.compareDocumentPosition(before) & Node.DOCUMENT_POSITION_FOLLOWING
  // The table that he has just left comes later too.
  if (isLater && before.getClientRects().length) return
  // A mouse or a thumb leaves a button without being there with the keyboard.
  const isByKeys = before.matches(':focus-visible')
  place.focus({ preventScroll: true })
  const goBack = () => document.activeElement === document.body && before.focus({ preventScroll: true })
  return () => {
    // A second "Enter" was not meant for the button that had the keyboard before, nor is the next blank of whoever types.
    if (isByKeys && !isTyping()) setTimeout(goBack, SECOND_TAP_MS)
  }
}

/** Leads the keyboard into what has opened, and back when that has closed. It takes no room and shows nothing. */
export const Entrance = () => <div ref={useIsInSight() ? lead : null} tabIndex={-1} style={{ position: 'absolute' }} />
