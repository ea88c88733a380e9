import type { ImageSourcePropType } from 'react-native'

/** An entry of the image tables; an empty object means no image. */
export type OptionalImage = ImageSourcePropType | Record<string, never>

export const hasImage = (image: OptionalImage | undefined): image is ImageSourcePropType =>
  Boolean(image) && (typeof image !== 'object' || Object.keys(image).length > 0)
