import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native'

type RowPictureProps = { image: ImageSourcePropType | undefined; style: StyleProp<ImageStyle> }

/** A row has ten pictures, none of them from afar, and rows are drawn anew with every finger's breadth of scrolling. */
export const RowPicture = ({ image, style }: RowPictureProps) => (
  <Image source={image} resizeMode="contain" style={style} />
)
