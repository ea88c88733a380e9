import { Asset } from 'expo-asset'
import type { ImageSourcePropType } from 'react-native'

const requestedUrls = new Set<string>()
let lastDownload = Promise.resolve()

const download = (url: string) =>
  new Promise<void>((resolve) => {
    const onEnd = () => resolve()
    Object.assign(new Image(), { fetchPriority: 'low', onload: onEnd, onerror: onEnd, src: url })
  })

/**
 * Downloads images into the browser's cache, once each. Downloads one after another, because an image that has to be
 * shown in the meantime would otherwise wait for all of them on a slow network.
 */
export function prefetchImages(images: ImageSourcePropType[]) {
  for (const image of images) {
    const url = Asset.fromModule(image as number).uri
    if (!requestedUrls.has(url)) lastDownload = lastDownload.then(() => download(url))
    requestedUrls.add(url)
  }
}
