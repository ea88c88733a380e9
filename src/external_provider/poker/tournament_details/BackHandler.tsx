import { type ImageSourcePropType, type StyleProp, View, type ViewStyle } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Pressable } from '#shared/views/Pressable'
import { BackHandlerStyles } from './BackHandlerStyles'

type BackHandlerProps = {
  image: ImageSourcePropType
  onBackBtnPress: () => void
  style?: StyleProp<ViewStyle>
  accessibilityLabel?: string
}

/** The icon button at the start of a header, such as the back arrow. */
export const BackHandler = ({ image, onBackBtnPress, style, accessibilityLabel = 'Back' }: BackHandlerProps) => (
  <View style={[getLayoutStyle(BackHandlerStyles, 'container'), style]}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onBackBtnPress}
      style={({ pressed }) => [getLayoutStyle(BackHandlerStyles, 'press'), pressed && { opacity: 0.9 }]}
    >
      <CustomImageRender defaultImage={image} style={getLayoutStyle(BackHandlerStyles, 'image')} />
    </Pressable>
  </View>
)
