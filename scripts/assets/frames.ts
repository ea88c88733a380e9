import { readFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { findChromium } from '../chromium'
import { type Picture } from './render'

export type Film = { op: number; w: number; h: number }
/** Stands a document on the given frames and hands out what it shows there. */
export type FramesOf = (document: Film, frames: readonly number[]) => Promise<Picture[]>

type Player = { goToAndStop: (frame: number, isFrame: true) => void; destroy: () => void }
declare const lottie: { loadAnimation: (what: object) => Player }

/**
 * The browser's own player draws the frames, but as SVG: the pixels come from `render`, so that the same drawing gives
 * the same file whatever browser is installed.
 */
export async function onStage<T>(play: (framesOf: FramesOf) => Promise<T>) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage()
    await page.setContent('<div id="stage"></div>')
    await page.addScriptTag({ content: readFileSync('node_modules/lottie-web/build/player/lottie_svg.min.js', 'utf8') })
    return await play(async (document, frames) => {
      const drawn = await page.evaluate(
        ([animationData, asked]) => {
          const container = window.document.getElementById('stage')
          const player = lottie.loadAnimation({ container, renderer: 'svg', autoplay: false, animationData })
          const shots = asked.map((frame) => {
            player.goToAndStop(frame, true)
            return new XMLSerializer().serializeToString(container?.firstChild as Node)
          })
          player.destroy()
          return shots
        },
        [document, frames] as const,
      )
      return drawn.map((svg) => ({ width: document.w, height: document.h, svg }))
    })
  } finally {
    await browser.close()
  }
}
