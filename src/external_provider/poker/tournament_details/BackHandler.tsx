import { type ImageSourcePropType, type StyleProp, View, type ViewStyle } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { BackHandlerStyles } from './BackHandlerStyles'

type BackHandlerProps = {
  image: ImageSourcePropType
  onBackBtnPress: () => void
  style?: StyleProp<ViewStyle>
  accessibilityLabel?: string
}

/** The picture at the beginning of a header: an arrow back, or the lobby's menu. */
export const BackHandler = ({ image, onBackBtnPress, style, accessibilityLabel = 'Back' }: BackHandlerProps) => (
  <View style={[styleOf(BackHandlerStyles, 'container'), style]}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onBackBtnPress}
      style={({ pressed }) => [styleOf(BackHandlerStyles, 'press'), pressed && { opacity: 0.9 }]}
    >
      <CustomImageRender defaultImage={image} style={styleOf(BackHandlerStyles, 'image')} />
    </Pressable>
  </View>
)
