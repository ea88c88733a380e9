type Visibility = { isHidden: boolean; opacity: number }
type ElementContext = { position: string; totalOpacity: number; label: string }

const ARIA_STATES = ['checked', 'disabled', 'selected', 'valuenow', 'expanded']
const POSITION_STYLES = ['left', 'top', 'right', 'bottom', 'transform'] as const

const visibilityCache = new Map<string, Visibility>()

/**
 * Returns whether an element is hidden, and its opacity. Caches the result by the element's styles, because
 * `getComputedStyle` is slow.
 */
function getVisibility(element: HTMLElement) {
  const { className, style } = element
  const key = [className, style.display, style.opacity, style.visibility].join('|')
  const cachedVisibility = visibilityCache.get(key)
  if (cachedVisibility) return cachedVisibility
  const { display, opacity, visibility } = getComputedStyle(element)
  const result = { isHidden: display === 'none' || visibility === 'hidden', opacity: Number(opacity || 1) }
  visibilityCache.set(key, result)
  return result
}

function formatPosition({ style }: HTMLElement) {
  const sides = POSITION_STYLES.flatMap((side) => (style[side] ? [`${side[0]}${style[side]}`] : []))
  return sides.length ? `/${sides.join(' ').replace(/-?\d+\.\d+/g, (number) => `${Math.round(Number(number))}`)}` : ''
}

/** Describes an element: its image, the value of its field, and what a screen reader reads out for it. */
function describeElement(element: HTMLElement, name: string | null) {
  const role = element.getAttribute('role')
  const states = ARIA_STATES.flatMap((state) => {
    const value = element.getAttribute(`aria-${state}`)
    return value === null ? [] : [` ${state}=${value}`]
  })
  return [
    ...(element.style.backgroundImage ? [`image ${element.style.backgroundImage}`] : []),
    ...(role || name ? [`${role ?? 'label'} "${name ?? element.textContent}"${states.join('')}`] : []),
    ...(element instanceof HTMLImageElement ? [`image ${element.src}`] : []),
    ...(element instanceof HTMLInputElement ? [`field "${element.value || element.placeholder}"`] : []),
  ]
}

/** Describes everything visible on a screen, one line per item. */
export function describeScreen(screen: HTMLElement) {
  const items: string[] = []
  const addItem = (description: string, { position, totalOpacity, label }: ElementContext) =>
    items.push(`${description} in "${label}" ~${totalOpacity.toFixed(1)} @${position}`)
  function describeTree(element: HTMLElement, parent: ElementContext) {
    const { isHidden, opacity } = getVisibility(element)
    const totalOpacity = parent.totalOpacity * opacity
    const position = parent.position + formatPosition(element)
    // Skips screen-reader announcements, which disappear after a moment, and views that are prepared off-screen.
    if (isHidden || totalOpacity < 0.05 || position.includes('-10000px') || element.getAttribute('role') === 'status')
      return
    const name = element.getAttribute('aria-label')
    const context = { position, totalOpacity, label: name ?? parent.label }
    for (const description of describeElement(element, name)) addItem(description, { ...context, label: parent.label })
    for (const child of element.childNodes)
      if (child instanceof HTMLElement) describeTree(child, context)
      else if (child.nodeType === Node.TEXT_NODE) addItem(`text "${child.textContent}"`, context)
  }
  describeTree(screen, { position: '', totalOpacity: 1, label: '' })
  return items
}

/**
 * The blinds, which aren't compared: a long-open table shows those of the last deal, a fresh one already shows the new
 * level.
 */
const BLINDS_PATTERN = /^text "(Blinds: )?\d+\/\d+"/

/** Removes the position and the seat number, because both depend on how the table is rotated. */
export const removePosition = (item: string) => item.replace(/ @.*/, '').replace(/Take seat \d/, 'Take seat')

/** Returns the items of the first screen that the other one lacks, except the blinds. */
export function findOnlyInFirst(items: string[], others: string[]) {
  const remainingItems = [...others]
  return items.filter((item) => {
    if (BLINDS_PATTERN.test(item)) return false
    const index = remainingItems.indexOf(item)
    if (index >= 0) remainingItems.splice(index, 1)
    return index < 0
  })
}
