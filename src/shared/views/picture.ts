import type { ImageSourcePropType } from 'react-native'

/** A picture of the image tables; an empty record is a place without a picture. */
export type Picture = ImageSourcePropType | Record<string, never>

export const isPicture = (image: Picture | undefined): image is ImageSourcePropType =>
  Boolean(image) && (typeof image !== 'object' || Object.keys(image).length > 0)
