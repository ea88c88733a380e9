import type { StyleProp, ViewStyle } from 'react-native'
import { Pressable } from '#shared/views/Pressable'
import type { OptionalImage } from '#shared/views/optionalImage'
import { StaticKey } from '../core/StaticKey'
import { CustomImageRender } from '../widgets/CustomImageRender'

export type EyeButtonProps = {
  /** Name of the field whose text the button shows or hides. */
  label: string
  isShown: boolean
  onPress: () => void
  images: { active: OptionalImage; inactive: OptionalImage }
  style: StyleProp<ViewStyle>
  imageStyle: StyleProp<ViewStyle>
}

/** Button that shows or hides the typed text of a field. On desktop, the Tab key skips it. */
export const EyeButton = ({ label, isShown, onPress, images, style, imageStyle }: EyeButtonProps) => (
  <Pressable
    role="button"
    aria-label={`${isShown ? 'Hide' : 'Show'} ${label}`}
    tabIndex={StaticKey.IS_DESKTOP ? -1 : 0}
    onPress={onPress}
    style={style}
  >
    <CustomImageRender defaultImage={isShown ? images.active : images.inactive} style={imageStyle} />
  </Pressable>
)
