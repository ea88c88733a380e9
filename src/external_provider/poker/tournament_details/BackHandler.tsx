import { type ImageSourcePropType, type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import { BackHandlerStyles } from './BackHandlerStyles'

export type BackHandlerProps = {
  image: ImageSourcePropType
  onBackBtnPress: () => void
  style?: StyleProp<ViewStyle>
  accessibilityLabel?: string
}

/** The picture at the beginning of a header: an arrow back, or the lobby's menu. */
export const BackHandler = ({ image, onBackBtnPress, style, accessibilityLabel = 'Back' }: BackHandlerProps) => (
  <View style={[styleOf(BackHandlerStyles, 'container'), style]}>
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      activeOpacity={0.9}
      onPress={onBackBtnPress}
      style={styleOf(BackHandlerStyles, 'press')}
    >
      <CustomImageRender defaultImage={image} style={styleOf(BackHandlerStyles, 'image')} />
    </TouchableOpacity>
  </View>
)
