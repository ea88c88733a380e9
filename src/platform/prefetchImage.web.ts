import { Asset } from 'expo-asset'
import type { ImageSourcePropType } from 'react-native'

/** Downloads an image into the browser's cache. */
export const prefetchImage = (image: ImageSourcePropType) =>
  void Object.assign(new Image(), { fetchPriority: 'low', src: Asset.fromModule(image as number).uri })
