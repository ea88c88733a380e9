type Look = { isGone: boolean; opacity: number }
type Surroundings = { place: string; light: number; label: string }

const MARKS = ['checked', 'disabled', 'selected', 'valuenow', 'expanded']
const SIDES = ['left', 'top', 'right', 'bottom', 'transform'] as const

const looks = new Map<string, Look>()

/** The style sheet gives elements of the same classes the same look, and to ask it is what costs most. */
function lookOf(one: HTMLElement) {
  const { className, style } = one
  const key = [className, style.display, style.opacity, style.visibility].join('|')
  const known = looks.get(key)
  if (known) return known
  const { display, opacity, visibility } = getComputedStyle(one)
  const look = { isGone: display === 'none' || visibility === 'hidden', opacity: Number(opacity || 1) }
  looks.set(key, look)
  return look
}

function placeOf({ style }: HTMLElement) {
  const sides = SIDES.flatMap((side) => (style[side] ? [`${side[0]}${style[side]}`] : []))
  return sides.length ? `/${sides.join(' ').replace(/-?\d+\.\d+/g, (number) => `${Math.round(Number(number))}`)}` : ''
}

/** What there is to see and to hear of an element itself, without what lies in it. */
function ownSights(one: HTMLElement, name: string | null) {
  const role = one.getAttribute('role')
  const marks = MARKS.flatMap((mark) => {
    const value = one.getAttribute(`aria-${mark}`)
    return value === null ? [] : [` ${mark}=${value}`]
  })
  return [
    ...(one.style.backgroundImage ? [`picture ${one.style.backgroundImage}`] : []),
    ...(role || name ? [`${role ?? 'label'} "${name ?? one.textContent}"${marks.join('')}`] : []),
    ...(one instanceof HTMLImageElement ? [`picture ${one.src}`] : []),
    ...(one instanceof HTMLInputElement ? [`field "${one.value || one.placeholder}"`] : []),
  ]
}

/** Everything that stands on a screen, a line for each thing. */
export function sightsOf(screen: HTMLElement) {
  const sights: string[] = []
  const see = (what: string, { place, light, label }: Surroundings) =>
    sights.push(`${what} in "${label}" ~${light.toFixed(1)} @${place}`)
  function lookInto(one: HTMLElement, around: Surroundings) {
    const { isGone, opacity } = lookOf(one)
    const light = around.light * opacity
    const place = around.place + placeOf(one)
    // What is only read out is over with its moment; what waits for its turn lies far aside.
    if (isGone || light < 0.05 || place.includes('-10000px') || one.getAttribute('role') === 'status') return
    const name = one.getAttribute('aria-label')
    const here = { place, light, label: name ?? around.label }
    for (const what of ownSights(one, name)) see(what, { ...here, label: around.label })
    for (const child of one.childNodes)
      if (child instanceof HTMLElement) lookInto(child, here)
      else if (child.nodeType === Node.TEXT_NODE) see(`text "${child.textContent}"`, here)
  }
  lookInto(screen, { place: '', light: 1, label: '' })
  return sights
}

/** Whoever is at a table reads the blinds of the last deal until the next one, a newcomer the tournament's new ones. */
const BLINDS = /^text "(Blinds: )?\d+\/\d+"/

/** The places on a table turn with whoever sits down at it. */
export const withoutPlace = (sight: string) => sight.replace(/ @.*/, '').replace(/Take seat \d/, 'Take seat')

/** What one screen has more than the other. */
export function beyond(sights: string[], others: string[]) {
  const rest = [...others]
  return sights.filter((sight) => {
    if (BLINDS.test(sight)) return false
    const place = rest.indexOf(sight)
    if (place >= 0) rest.splice(place, 1)
    return place < 0
  })
}
