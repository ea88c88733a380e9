/**
 * A finger that is held down while the screen changes lets go over another button, and the browser clicks that one: it
 * could be the "Call" of the next table. A click counts only as long as what was touched can still be touched.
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
    if ((event as PointerEvent).pointerType !== 'touch' || !touched) return
    if (!touched.checkVisibility() || getComputedStyle(touched).pointerEvents === 'none') event.stopPropagation()
  },
  { capture: true },
)
