import { DOUBLE_TAP_MS } from '#shared/doubleTap'
import { useIsVisible } from '#shared/views/visibility'

const isTyping = () => !!document.activeElement?.matches('input, textarea')

/** The element that gets the keyboard focus back from a popup that has just closed, unless another popup follows it. */
let returnTarget: HTMLElement | undefined

/**
 * Moves the keyboard focus to an element, and returns the function that moves it back. Does nothing while the player is
 * typing. Also does nothing if the focused element comes later in the page, because it is then drawn above the target.
 */
function moveFocusTo(target: HTMLElement | null) {
  const activeElement = document.activeElement as HTMLElement | null
  const isNextPopup = activeElement === document.body && !!returnTarget
  const previousFocus = isNextPopup ? returnTarget : activeElement
  if (!target || !previousFocus || isTyping()) return
  const isAboveTarget = target.compareDocumentPosition(previousFocus) & Node.DOCUMENT_POSITION_FOLLOWING
  // Only consider elements that are displayed. A button of the table that the player has just left can also come later
  // in the page.
  if (isAboveTarget && previousFocus.getClientRects().length) return
  // A click or a tap also focuses a button, but then the player isn't using the keyboard.
  const usesKeyboard = isNextPopup || previousFocus.matches(':focus-visible')
  target.focus({ preventScroll: true })
  const restoreFocus = () => {
    returnTarget = undefined
    if (document.activeElement === document.body) previousFocus.focus({ preventScroll: true })
  }
  return () => {
    // Wait, because a second "Enter" would press the button that gets the focus back. If the player is typing, don't
    // move the focus at all, because a space would press the button.
    if (!usesKeyboard || isTyping()) return
    returnTarget = previousFocus
    setTimeout(restoreFocus, DOUBLE_TAP_MS)
  }
}

/** Moves the keyboard focus into a popup when it opens, and back when it closes. Renders an invisible element. */
export const FocusOnOpen = () => (
  <div ref={useIsVisible() ? moveFocusTo : null} tabIndex={-1} style={{ position: 'absolute' }} />
)
