import { retryUntilLoaded } from '#shared/retryUntilLoaded'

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
async function keepInMemory(images: { uri: string }[]) {
  for (const { uri: src } of images)
    await new Promise((resolve) =>
      keptImages.push(Object.assign(new Image(), { onload: resolve, onerror: resolve, src })),
    )
}

/**
 * Loads all cards of a deck as SVG images. They are a single download of 5 KB, while the PNG images of a deck are 52
 * downloads and 180 KB.
 */
export async function loadVectorDeck(design: number) {
  const load = loaders[design]
  if (!load) return undefined
  const { default: cards } = await retryUntilLoaded(load)
  const deck = Object.fromEntries(
    Object.entries(cards).map(([name, svg]) => [name, { uri: `data:image/svg+xml,${encodeURIComponent(svg)}` }]),
  )
  void keepInMemory(Object.values(deck))
  return deck
}
