import { useEffect, useState } from 'react'
import {
  type AnimationLoaders,
  loadAnimationDocument,
} from '#poker/customer_build_config/animations/loadAnimationDocument'
import type { LottieDocument } from '#platform/lottie.types'

/** Loads an animation document. Until it has loaded, returns the previous one, or undefined if there is none. */
export function useAnimationDocument(loaders: AnimationLoaders, key: number | string) {
  const [document, setDocument] = useState<LottieDocument>()
  useEffect(() => {
    let isWanted = true
    void loadAnimationDocument(loaders, key).then((loaded) => isWanted && setDocument(loaded))
    return () => void (isWanted = false)
  }, [loaders, key])
  return document
}
