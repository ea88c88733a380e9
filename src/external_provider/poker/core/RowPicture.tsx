import { type ImageSourcePropType, type StyleProp, View, type ViewStyle } from 'react-native'
import { StillPicture } from '#platform/stillPicture'

type RowPictureProps = { image: ImageSourcePropType | undefined; style: StyleProp<ViewStyle> }

/** A row has ten pictures, none of them from afar, and rows are drawn anew with every finger's breadth of scrolling. */
export const RowPicture = ({ image, style }: RowPictureProps) => (
  <View style={style}>{image && <StillPicture source={image} resizeMode="contain" />}</View>
)
