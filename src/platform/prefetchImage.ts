import type { ImageSourcePropType } from 'react-native'

/** Nothing to prefetch on a phone: the app contains its images. */
export const prefetchImage = (_image: ImageSourcePropType) => {}
