import type { StyleProp, ViewStyle } from 'react-native'
import { Pressable } from '#shared/views/Pressable'
import type { Picture } from '#shared/views/picture'
import { CustomImageRender } from '../widgets/CustomImageRender'

export type EyeButtonProps = {
  /** Name of the field that it uncovers. */
  label: string
  isShown: boolean
  onPress: () => void
  images: { active: Picture; inactive: Picture }
  style: StyleProp<ViewStyle>
  imageStyle: StyleProp<ViewStyle>
}

/** Shows what has been typed, or covers it again. */
export const EyeButton = ({ label, isShown, onPress, images, style, imageStyle }: EyeButtonProps) => (
  <Pressable role="button" aria-label={`${isShown ? 'Hide' : 'Show'} ${label}`} onPress={onPress} style={style}>
    <CustomImageRender defaultImage={isShown ? images.active : images.inactive} style={imageStyle} />
  </Pressable>
)
