import { useEffect, useState } from 'react'
import { type Documents, documentOf } from '#poker/customer_build_config/animations/documentOf'
import type { LottieDocument } from '#platform/lottie.types'

/** An animation document, once it has been loaded. */
export function useDocument(documents: Documents, key: number | string) {
  const [document, setDocument] = useState<LottieDocument>()
  useEffect(() => {
    let isWanted = true
    void documentOf(documents, key).then((loaded) => isWanted && setDocument(loaded))
    return () => void (isWanted = false)
  }, [documents, key])
  return document
}
