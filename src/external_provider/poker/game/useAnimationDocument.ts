import { useEffect, useState } from 'react'
import {
  type AnimationLoaders,
  loadAnimationDocument,
} from '#poker/customer_build_config/animations/loadAnimationDocument'
import type { LottieDocument } from '#platform/lottie.types'

/** Loads an animation document; returns undefined until the document has loaded. */
export function useAnimationDocument(documents: AnimationLoaders, key: number | string) {
  const [document, setDocument] = useState<LottieDocument>()
  useEffect(() => {
    let isWanted = true
    void loadAnimationDocument(documents, key).then((loaded) => isWanted && setDocument(loaded))
    return () => void (isWanted = false)
  }, [documents, key])
  return document
}
