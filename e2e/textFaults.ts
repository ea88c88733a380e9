import type { Page } from 'playwright-core'
import { lasting } from './lasting'

type Covered = string[] | 'what lies behind'

/**
 * What a player can't read on the screen: texts that are cut, too small, under the system's bars, or over another text
 * or a card's rank. `covered` are texts that something may lie over; 'what lies behind' are those of a page that is
 * scrolled, or has another one over it.
 */
export const textFaults = (page: Page, inset: number, covered: Covered = []) =>
  lasting(page, () => faultsNow(page, inset, covered))

const faultsNow = (page: Page, inset: number, covered: Covered) =>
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

      /** The figures and letters themselves; the line around them is higher than they are. */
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
        // A view that shrinks its content says nothing of it in the style.
        const scale = Math.round((element.getBoundingClientRect().width / element.offsetWidth) * 10) / 10
        const size = parseFloat(getComputedStyle(element).fontSize) * scale
        // What a player did last is read at a glance.
        const isSmall = /^(Fold|Call|Check|Raise|Bet|Allin|SB|BB)$/.test(text) && !element.closest('[role=button]')
        if (size < (isSmall ? 9.95 : 10.95)) faults.push(`"${text}" is written in ${size.toFixed(1)}`)
        if (element.scrollWidth > element.clientWidth + 1) faults.push(`"${text}" is cut`)
        if (box.left < inset || box.right > innerWidth - inset || box.top < 0 || box.bottom > innerHeight)
          faults.push(`"${text}" is off the screen`)
        texts.push({ text, box })
      }

      /** Rank and suit stand in the upper left corner of a card. */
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
