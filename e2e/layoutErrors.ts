import type { Page } from 'playwright-core'
import { findPersistentErrors } from './persistentErrors'

/**
 * Returns everything that a player on desktop can't read or click: text that is cut off or smaller than 11 pixels,
 * buttons that overlap or are too narrow for their text, and popups that don't fit into the window. Ignores buttons
 * that are completely covered.
 */
export const findLayoutErrors = (page: Page) => findPersistentErrors(page, () => findCurrentLayoutErrors(page))

const findCurrentLayoutErrors = (page: Page) =>
  page.evaluate(() => {
    type VisibleElement = { name: string; box: DOMRect; element: Element }
    const errors: string[] = []
    const screen = new DOMRect(0, 0, innerWidth, innerHeight)
    const getIntersection = (one: DOMRect, other: DOMRect) => {
      const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)]
      return new DOMRect(x, y, Math.min(one.right, other.right) - x, Math.min(one.bottom, other.bottom) - y)
    }
    const isNotEmpty = ({ width, height }: DOMRect) => width > 1 && height > 1

    const isVisible = (element: Element) =>
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true, contentVisibilityAuto: true })

    /** Returns the part of an element that is inside the window and isn't clipped by its parents. */
    function getVisibleBox(element: Element) {
      let box = getIntersection(element.getBoundingClientRect(), screen)
      for (let parent = element.parentElement; parent; parent = parent.parentElement)
        if (getComputedStyle(parent).overflow !== 'visible') box = getIntersection(box, parent.getBoundingClientRect())
      return box
    }

    const findVisible = (selector: string): VisibleElement[] =>
      [...document.querySelectorAll(selector)].flatMap((element) => {
        const box = isVisible(element) ? getVisibleBox(element) : new DOMRect()
        const name = (element.getAttribute('aria-label') ?? element.textContent ?? '').trim()
        return isNotEmpty(box) ? [{ name, box, element }] : []
      })

    /** Returns whether at least a part of an element is uncovered, so that the mouse can reach it. */
    const isReachable = ({ element, box }: VisibleElement) =>
      [0.2, 0.5, 0.8].some((x) =>
        [0.2, 0.5, 0.8].some((y) =>
          element.contains(document.elementFromPoint(box.x + box.width * x, box.y + box.height * y)),
        ),
      )

    for (const { name, element } of findVisible('div, span, input')) {
      const isText = [...element.childNodes].some(({ nodeType }) => nodeType === Node.TEXT_NODE)
      if (!isText && !(element instanceof HTMLInputElement)) continue
      // The font size in the style doesn't include the scale of the parent views, so multiply it by that scale.
      const scale = element.getBoundingClientRect().width / (element as HTMLElement).offsetWidth
      const size = parseFloat(getComputedStyle(element).fontSize) * (Math.round(scale * 10) / 10)
      // Allow a small overflow, because the line height is larger than the visible characters.
      const isCutOffBelow = element.scrollHeight > element.clientHeight + size / 4
      if (isCutOffBelow || element.scrollWidth > element.clientWidth + 1) errors.push(`"${name}" is cut off`)
      if (size < 10.95) errors.push(`"${name}" has a font size of only ${size.toFixed(1)}`)
    }

    const buttons = findVisible('[role=button], [role=checkbox], button').filter(isReachable)
    buttons.forEach((button, index) => {
      const textRange = document.createRange()
      textRange.selectNodeContents(button.element)
      const isTooNarrow = textRange.getBoundingClientRect().width > button.element.getBoundingClientRect().width + 1
      if (isTooNarrow) errors.push(`The text of the button "${button.name}" is wider than the button`)
      for (const otherButton of buttons.slice(index + 1)) {
        const isInside = button.element.contains(otherButton.element)
        // Ignore the player's own cards, which overlap like a fan.
        const areOwnCards = [button, otherButton].every(({ name }) => name.startsWith('Show card'))
        if (!isInside && !areOwnCards && isNotEmpty(getIntersection(button.box, otherButton.box)))
          errors.push(`"${button.name}" overlaps "${otherButton.name}"`)
      }
    })

    for (const { name, element } of findVisible('[role=dialog], [role=alertdialog]')) {
      const box = element.getBoundingClientRect()
      if (box.left < -1 || box.top < -1 || box.right > innerWidth + 1 || box.bottom > innerHeight + 1)
        errors.push(`The popup "${name}" doesn't fit into the window`)
    }
    return errors
  })
