import type { Page } from 'playwright-core'
import { findPersistentErrors } from './persistentErrors'

type IgnoredTexts = string[] | 'covered'

/**
 * Returns the texts that a player can't read because they are cut off, too small, outside the screen, or overlapping
 * another text or a card's rank. `inset` is the width in points that the camera and the rounded corners take up on both
 * sides. `ignoredTexts` lists texts to skip; 'covered' skips all texts that are scrolled out of view or behind another
 * page.
 */
export const findTextErrors = (page: Page, inset: number, ignoredTexts: IgnoredTexts = []) =>
  findPersistentErrors(page, () => findCurrentTextErrors(page, inset, ignoredTexts))

const findCurrentTextErrors = (page: Page, inset: number, ignoredTexts: IgnoredTexts) =>
  page.evaluate(
    ([inset, ignoredTexts]) => {
      type VisibleText = { text: string; box: DOMRect }
      const errors: string[] = []
      const overlaps = (one: DOMRect, other: DOMRect) =>
        Math.min(one.right, other.right) - Math.max(one.left, other.left) > 1 &&
        Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 1

      const isVisible = (element: Element) =>
        element.getBoundingClientRect().width > 0 &&
        element.checkVisibility({ opacityProperty: true, visibilityProperty: true, contentVisibilityAuto: true })

      const isCovered = (element: Element) => {
        const { x, y, width, height } = element.getBoundingClientRect()
        const inFront = document.elementFromPoint(x + width / 2, y + height / 2)
        return !inFront || !(element.contains(inFront) || inFront.contains(element))
      }

      /** Returns the bounding box of the characters themselves, without the extra line height. */
      const getTextBox = (element: Element) => {
        const range = document.createRange()
        range.selectNodeContents(element)
        const { x, y, width, height } = range.getBoundingClientRect()
        return new DOMRect(x, y + height * 0.15, width, height * 0.7)
      }

      const texts: VisibleText[] = []
      for (const element of document.querySelectorAll<HTMLElement>('div, span, input')) {
        const hasTextNode = [...element.childNodes].some(({ nodeType }) => nodeType === Node.TEXT_NODE)
        const text =
          element instanceof HTMLInputElement
            ? element.value || element.placeholder
            : (element.textContent ?? '').trim()
        if (!text || !(hasTextNode || element instanceof HTMLInputElement) || !isVisible(element)) continue
        if (ignoredTexts === 'covered' ? isCovered(element) : ignoredTexts.includes(text)) continue
        const box = element instanceof HTMLInputElement ? element.getBoundingClientRect() : getTextBox(element)
        // The font size in the style doesn't include the scale of the parent views, so multiply it by that scale.
        const scale = Math.round((element.getBoundingClientRect().width / element.offsetWidth) * 10) / 10
        const size = parseFloat(getComputedStyle(element).fontSize) * scale
        // The text of a player's last action may be smaller, because players recognise it at a glance.
        const isLastAction = /^(Fold|Call|Check|Raise|Bet|Allin|SB|BB)$/.test(text) && !element.closest('[role=button]')
        if (size < (isLastAction ? 9.95 : 10.95)) errors.push(`"${text}" has a font size of only ${size.toFixed(1)}`)
        if (element.scrollWidth > element.clientWidth + 1) errors.push(`"${text}" is cut off`)
        if (box.left < inset || box.right > innerWidth - inset || box.top < 0 || box.bottom > innerHeight)
          errors.push(`"${text}" is off the screen`)
        texts.push({ text, box })
      }

      /** The upper left corner of each card, which shows its rank and suit. */
      const ranks = [...document.querySelectorAll('img')]
        .filter((image) => /(heart|spade|club|diamond)_\d+\./.test(image.src) && isVisible(image))
        .map((image): VisibleText => {
          const { x, y, width, height } = image.getBoundingClientRect()
          return { text: 'a card', box: new DOMRect(x + width * 0.1, y + height * 0.1, width * 0.25, height * 0.35) }
        })
      texts.forEach((text, index) => {
        for (const otherText of [...texts.slice(index + 1), ...ranks])
          if (overlaps(text.box, otherText.box)) errors.push(`"${text.text}" overlaps "${otherText.text}"`)
      })
      return errors
    },
    [inset, ignoredTexts] as const,
  )
