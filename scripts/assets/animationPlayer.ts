import { readFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import { findOrInstallChromium } from '../chromium'
import { type Picture } from './render'

export type AnimationSize = { op: number; w: number; h: number }
/** Renders the given frames of an animation document. */
export type RenderFrames = (document: AnimationSize, frames: readonly number[]) => Promise<Picture[]>

type Player = {
  onError: (error: { nativeError?: Error }) => void
  goToAndStop: (frame: number, isFrame: true) => void
  destroy: () => void
}
declare const lottie: { loadAnimation: (what: object) => Player }

/** Replaces an embedded WebP image with a PNG, because the SVG renderer can't read WebP. */
async function convertWebpToPng(svg: string) {
  const [dataUrl = '', webp] = /data:image\/webp;base64,([^"]+)/.exec(svg) ?? []
  if (!webp) return svg
  const png = await sharp(Buffer.from(webp, 'base64')).png().toBuffer()
  return svg.replace(dataUrl, `data:image/png;base64,${png.toString('base64')}`)
}

/**
 * Starts the animation player in a browser and calls `run` with a function that renders frames. The frames are SVG
 * drawings, which `render.ts` converts to pixels, so that the images don't depend on the installed browser.
 */
export async function withAnimationPlayer<T>(run: (renderFrames: RenderFrames) => Promise<T>) {
  const browser = await chromium.launch({ executablePath: findOrInstallChromium() })
  try {
    const page = await browser.newPage()
    await page.setContent('<div id="stage"></div>')
    await page.addScriptTag({ content: readFileSync('node_modules/lottie-web/build/player/lottie_svg.min.js', 'utf8') })
    return await run(async (document, frames) => {
      const svgs = await page.evaluate(
        ([text, frameNumbers]) => {
          const animationData: unknown = JSON.parse(text)
          const container = window.document.getElementById('stage')
          const player = lottie.loadAnimation({ container, renderer: 'svg', autoplay: false, animationData })
          // Without this handler, the animation player would silently skip what it can't draw.
          player.onError = ({ nativeError }) => {
            throw nativeError ?? new Error('The player cannot read this document')
          }
          const snapshots = frameNumbers.map((frame) => {
            player.goToAndStop(frame, true)
            const snapshot = container?.firstElementChild?.cloneNode(true) as Element
            for (const hidden of snapshot.querySelectorAll('[style*="none"], defs > image')) hidden.remove()
            return new XMLSerializer().serializeToString(snapshot)
          })
          player.destroy()
          return snapshots
        },
        // Pass the document as text, so that each keyframe gets its own outline. Otherwise, several keyframes could
        // share an outline, which the animation player modifies.
        [JSON.stringify(document), frames] as const,
      )
      return Promise.all(
        svgs.map(async (svg) => ({ width: document.w, height: document.h, svg: await convertWebpToPng(svg) })),
      )
    })
  } finally {
    await browser.close()
  }
}
