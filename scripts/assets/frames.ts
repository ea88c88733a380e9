import { readFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import { findChromium } from '../chromium'
import { type Picture } from './render'

export type Film = { op: number; w: number; h: number }
/** Stands a document on the given frames and hands out what it shows there. */
export type FramesOf = (document: Film, frames: readonly number[]) => Promise<Picture[]>

type Player = { onError: (error: { nativeError?: Error }) => void; goToAndStop: (frame: number, isFrame: true) => void; destroy: () => void }
declare const lottie: { loadAnimation: (what: object) => Player }

/** What makes pixels of SVG reads no WebP. */
async function withPng(svg: string) {
  const [address = '', webp] = /data:image\/webp;base64,([^"]+)/.exec(svg) ?? []
  if (!webp) return svg
  const png = await sharp(Buffer.from(webp, 'base64')).png().toBuffer()
  return svg.replace(address, `data:image/png;base64,${png.toString('base64')}`)
}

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
        ([text, asked]) => {
          const animationData: unknown = JSON.parse(text)
          const container = window.document.getElementById('stage')
          const player = lottie.loadAnimation({ container, renderer: 'svg', autoplay: false, animationData })
          // What it cannot draw it would leave out in silence.
          player.onError = ({ nativeError }) => {
            throw nativeError ?? new Error('The player cannot read this document')
          }
          const shots = asked.map((frame) => {
            player.goToAndStop(frame, true)
            const shot = container?.firstElementChild?.cloneNode(true) as Element
            for (const hidden of shot.querySelectorAll('[style*="none"], defs > image')) hidden.remove()
            return new XMLSerializer().serializeToString(shot)
          })
          player.destroy()
          return shots
        },
        // As text: the player writes into the document, and two moments may share one outline.
        [JSON.stringify(document), frames] as const,
      )
      return Promise.all(drawn.map(async (svg) => ({ width: document.w, height: document.h, svg: await withPng(svg) })))
    })
  } finally {
    await browser.close()
  }
}
