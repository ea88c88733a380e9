/**
 * Handles the keys that React Native Web ignores: the space bar on checkboxes, switches, tabs and everything else that
 * isn't a `button`, and both "Enter" and the space bar on links. Also ignores the repeated events of a key that is held
 * down. They would press a button thirty times a second, and "Join Wait list" would alternately join and leave. Buttons
 * with `repeats` in their `dataSet` still repeat.
 */
addEventListener(
  'keydown',
  (event) => {
    const { key, repeat } = event
    const pressed = event.target as HTMLElement
    const isSpace = key === ' ' && pressed.matches('div[tabindex="0"]')
    const isLink = key === 'Enter' && pressed.matches('div[role="link"]')
    const isHeld = repeat && (key === ' ' || key === 'Enter') && pressed.matches('button:not([data-repeats])')
    if (isSpace || isHeld) event.preventDefault()
    if ((isSpace || isLink) && !repeat) pressed.click()
  },
  { capture: true },
)

export {}
