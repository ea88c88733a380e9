import type { Page } from 'playwright-core'
import { findPersistentErrors } from './persistentErrors'

type CoveredTexts = string[] | 'what lies behind'

/**
 * Returns the text that a player can't read because it is cut off, too small, covered by the system bars, or
 * overlapping another text or a card's rank. `covered` lists texts that may be covered; 'what lies behind' stands for
 * all texts that are scrolled out of view or on a page behind another one.
 */
export const findTextErrors = (page: Page, inset: number, covered: CoveredTexts = []) =>
  findPersistentErrors(page, () => findCurrentTextErrors(page, inset, covered))

const findCurrentTextErrors = (page: Page, inset: number, covered: CoveredTexts) =>
  page.evaluate(
    ([inset, covered]) => {
      type Shown = { text: string; box: DOMRect }
      const faults: string[] = []
      const overlap = (one: DOMRect, other: DOMRect) =>
        Math.min(one.right, other.right) - Math.max(one.left, other.left) > 1 &&
        Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 1

      const isVisible = (element: Element) =>
        element.getBoundingClientRect().width > 0 &&
        element.checkVisibility({ opacityProperty: true, visibilityProperty: true, contentVisibilityAuto: true })

      const isBehind = (element: Element) => {
        const { x, y, width, height } = element.getBoundingClientRect()
        const inFront = document.elementFromPoint(x + width / 2, y + height / 2)
        return !inFront || !(element.contains(inFront) || inFront.contains(element))
      }

      /** Returns the bounding box of the characters themselves, without the extra line height. */
      const inkOf = (element: Element) => {
        const range = document.createRange()
        range.selectNodeContents(element)
        const { x, y, width, height } = range.getBoundingClientRect()
        return new DOMRect(x, y + height * 0.15, width, height * 0.7)
      }

      const texts: Shown[] = []
      for (const element of document.querySelectorAll<HTMLElement>('div, span, input')) {
        const ownText = [...element.childNodes].some(({ nodeType }) => nodeType === Node.TEXT_NODE)
        const text =
          element instanceof HTMLInputElement
            ? element.value || element.placeholder
            : (element.textContent ?? '').trim()
        if (!text || !(ownText || element instanceof HTMLInputElement) || !isVisible(element)) continue
        if (covered === 'what lies behind' ? isBehind(element) : covered.includes(text)) continue
        const box = element instanceof HTMLInputElement ? element.getBoundingClientRect() : inkOf(element)
        // The font size in the style doesn't include the scale of a parent view.
        const scale = Math.round((element.getBoundingClientRect().width / element.offsetWidth) * 10) / 10
        const size = parseFloat(getComputedStyle(element).fontSize) * scale
        // A player's last action may be smaller, because it is recognised at a glance.
        const isSmall = /^(Fold|Call|Check|Raise|Bet|Allin|SB|BB)$/.test(text) && !element.closest('[role=button]')
        if (size < (isSmall ? 9.95 : 10.95)) faults.push(`"${text}" is written in ${size.toFixed(1)}`)
        if (element.scrollWidth > element.clientWidth + 1) faults.push(`"${text}" is cut`)
        if (box.left < inset || box.right > innerWidth - inset || box.top < 0 || box.bottom > innerHeight)
          faults.push(`"${text}" is off the screen`)
        texts.push({ text, box })
      }

      /** The upper left corner of each card, which shows its rank and suit. */
      const ranks = [...document.querySelectorAll('img')]
        .filter((picture) => /(heart|spade|club|diamond)_\d+\./.test(picture.src) && isVisible(picture))
        .map((picture): Shown => {
          const { x, y, width, height } = picture.getBoundingClientRect()
          return { text: 'a card', box: new DOMRect(x + width * 0.1, y + height * 0.1, width * 0.25, height * 0.35) }
        })
      texts.forEach((one, place) => {
        for (const other of [...texts.slice(place + 1), ...ranks])
          if (overlap(one.box, other.box)) faults.push(`"${one.text}" lies over "${other.text}"`)
      })
      return faults
    },
    [inset, covered] as const,
  )
