import type { LottieDocument } from '#platform/lottie.types'
import { retryUntilLoaded } from '#shared/retryUntilLoaded'

/** Functions that load the animation documents, by number. A document is only loaded when it is needed. */
export type AnimationLoaders = Record<number, () => Promise<{ default: LottieDocument }>>

/** Loads the animation with the number `key`, which may be a string. An unknown number loads the first animation. */
export async function loadAnimationDocument(loaders: AnimationLoaders, key: number | string | null | undefined) {
  const index = key ?? 0
  const load = loaders[Object.hasOwn(loaders, index) ? Number(index) : 0]
  return load && (await retryUntilLoaded(load)).default
}
