import type { Page } from 'playwright-core'
import { findPersistentErrors } from './persistentErrors'

/**
 * Returns everything that a player on desktop can't read or click: text that is cut off or smaller than 11 pixels,
 * uncovered buttons that overlap or are too narrow for their text, and popups that don't fit into the window.
 */
export const findLayoutErrors = (page: Page) => findPersistentErrors(page, () => findCurrentLayoutErrors(page))

const findCurrentLayoutErrors = (page: Page) =>
  page.evaluate(() => {
    type Seen = { name: string; box: DOMRect; element: Element }
    const faults: string[] = []
    const screen = new DOMRect(0, 0, innerWidth, innerHeight)
    const common = (one: DOMRect, other: DOMRect) => {
      const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)]
      return new DOMRect(x, y, Math.min(one.right, other.right) - x, Math.min(one.bottom, other.bottom) - y)
    }
    const isThere = ({ width, height }: DOMRect) => width > 1 && height > 1

    const isVisible = (element: Element) =>
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true, contentVisibilityAuto: true })

    /** Returns the part of an element that isn't clipped by its parents. */
    function seenBox(element: Element) {
      let box = common(element.getBoundingClientRect(), screen)
      for (let around = element.parentElement; around; around = around.parentElement)
        if (getComputedStyle(around).overflow !== 'visible') box = common(box, around.getBoundingClientRect())
      return box
    }

    const seen = (selector: string): Seen[] =>
      [...document.querySelectorAll(selector)].flatMap((element) => {
        const box = isVisible(element) ? seenBox(element) : new DOMRect()
        const name = (element.getAttribute('aria-label') ?? element.textContent ?? '').trim()
        return isThere(box) ? [{ name, box, element }] : []
      })

    /** Returns whether at least a part of an element is uncovered, so that the mouse can reach it. */
    const isInFront = ({ element, box }: Seen) =>
      [0.2, 0.5, 0.8].some((x) =>
        [0.2, 0.5, 0.8].some((y) =>
          element.contains(document.elementFromPoint(box.x + box.width * x, box.y + box.height * y)),
        ),
      )

    for (const { name, element } of seen('div, span, input')) {
      const isText = [...element.childNodes].some(({ nodeType }) => nodeType === Node.TEXT_NODE)
      if (!isText && !(element instanceof HTMLInputElement)) continue
      // The font size in the style doesn't include the scale of a parent view.
      const scale = element.getBoundingClientRect().width / (element as HTMLElement).offsetWidth
      const size = parseFloat(getComputedStyle(element).fontSize) * (Math.round(scale * 10) / 10)
      // Allows for the line height, which is larger than the visible characters.
      const isLow = element.scrollHeight > element.clientHeight + size / 4
      if (isLow || element.scrollWidth > element.clientWidth + 1) faults.push(`"${name}" is cut`)
      if (size < 10.95) faults.push(`"${name}" is written in ${size.toFixed(1)}`)
    }

    const buttons = seen('[role=button], [role=checkbox], button').filter(isInFront)
    buttons.forEach((one, place) => {
      const words = document.createRange()
      words.selectNodeContents(one.element)
      const isTooNarrow = words.getBoundingClientRect().width > one.element.getBoundingClientRect().width + 1
      if (isTooNarrow) faults.push(`"${one.name}" is wider than its button`)
      for (const other of buttons.slice(place + 1)) {
        const isInside = one.element.contains(other.element)
        // The player's own cards overlap like a fan.
        const isHand = [one, other].every((button) => button.name.startsWith('Show card'))
        if (!isInside && !isHand && isThere(common(one.box, other.box)))
          faults.push(`"${one.name}" lies over "${other.name}"`)
      }
    })

    for (const { name, element } of seen('[role=dialog], [role=alertdialog]')) {
      const box = element.getBoundingClientRect()
      if (box.left < -1 || box.top < -1 || box.right > innerWidth + 1 || box.bottom > innerHeight + 1)
        faults.push(`The popup "${name}" leaves the window`)
    }
    return faults
  })
