/**
 * Of boxes, switches, tabs and all else that is no `button` the library hears "Enter" alone: the space bar, which everybody
 * presses there, would only scroll. Of links it hears neither. And a key that is held presses a button thirty times a
 * second: "Join Wait list" would join and leave. Only a button whose `dataSet` says `goesOn` wants that.
 */
addEventListener(
  'keydown',
  (event) => {
    const { key, repeat } = event
    const pressed = event.target as HTMLElement
    const isSpace = key === ' ' && pressed.matches('div[tabindex="0"]')
    const isLink = key === 'Enter' && pressed.matches('div[role="link"]')
    const isHeld = repeat && (key === ' ' || key === 'Enter') && pressed.matches('button:not([data-goes-on])')
    if (isSpace || isHeld) event.preventDefault()
    if ((isSpace || isLink) && !repeat) pressed.click()
  },
  { capture: true },
)

export {}
