import { retryUntilLoaded } from '#shared/retryUntilLoaded'
import type { VectorDeck } from './vectorDecks.types'

const loaders = [
  () => import('#poker/customer_build_config/images/vectorDecks/deck_0.json'),
  () => import('#poker/customer_build_config/images/vectorDecks/deck_1.json'),
  () => import('#poker/customer_build_config/images/vectorDecks/deck_2.json'),
  () => import('#poker/customer_build_config/images/vectorDecks/deck_3.json'),
]

const keptImages: HTMLImageElement[] = []

/**
 * Keeps images in memory, because the browser would otherwise parse an SVG image again each time it is shown. Loads one
 * after another, so that slow phones don't freeze.
 */
async function keepInMemory(urls: string[]) {
  for (const src of urls)
    await new Promise((resolve) =>
      keptImages.push(Object.assign(new Image(), { onload: resolve, onerror: resolve, src })),
    )
}

/**
 * Loads all cards of a deck as SVG images. They are a single download of 5 KB, while the PNG images of a deck are 52
 * downloads and 180 KB.
 */
export async function loadVectorDeck(design: number): Promise<VectorDeck | undefined> {
  const load = loaders[design]
  if (!load) return undefined
  const cards = Object.entries((await retryUntilLoaded(load)).default)
  const urls = cards.map(([, svg]) => `data:image/svg+xml,${encodeURIComponent(svg)}`)
  void keepInMemory(urls)
  return Object.fromEntries(cards.map(([name], index) => [name, { uri: urls[index] }]))
}
