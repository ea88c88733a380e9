/**
 * Ignores a click if the touched element has been hidden or disabled in the meantime. If the screen changes while a
 * finger is held down, the browser clicks the button that is then under the finger. That could be the "Call" of the
 * next table.
 */
let touchedElement: Element | undefined

addEventListener(
  'touchstart',
  ({ target }) => {
    const element = target as Element
    touchedElement = element.closest('[tabindex]') ?? element
  },
  { capture: true, passive: true },
)
addEventListener(
  'click',
  (event) => {
    if ((event as PointerEvent).pointerType !== 'touch' || !touchedElement) return
    if (!touchedElement.checkVisibility() || getComputedStyle(touchedElement).pointerEvents === 'none')
      event.stopPropagation()
  },
  { capture: true },
)
