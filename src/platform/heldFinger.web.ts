/**
 * A finger that is held down while the screen changes lets go over another button, and the browser clicks that one: it
 * could be the "Call" of the next table. A click counts only as long as what was touched is still there.
 */
let touched: Element | undefined

addEventListener(
  'touchstart',
  ({ target }) => {
    const part = target as Element
    touched = part.closest('[tabindex]') ?? part
  },
  { capture: true, passive: true },
)
addEventListener(
  'click',
  (event) => {
    if ((event as PointerEvent).pointerType === 'touch' && touched?.checkVisibility() === false) event.stopPropagation()
  },
  { capture: true },
)
