import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedView } from '#platform/animatedView'
import { increaseBrightness } from '#shared/increaseBrightness'
import { Pressable } from '#shared/views/Pressable'
import { useHover } from '#shared/views/useHover'
import { usePress } from '#shared/views/usePress'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'

/** A promise mustn't resolve to `true`, because `usePress` would then disable the button for good. */
export type ButtonAction = () => void | Promise<void>

export type CustomAnimatedButtonProps = {
  /** Runs after the press animation. */
  onButtonPressed?: ButtonAction
  buttonText?: string
  backgroundColor?: string
  borderColor?: string
  borderRadius?: number
  borderWidth?: number
  fontSize?: number
  /** Font family of the label, despite the name. */
  fontWeigth?: string
  textColor?: string
  disabled?: boolean
  /** Shows a spinner instead of the label. This doesn't disable the button. */
  buttonLoader?: boolean
  size?: number | 'small' | 'large'
}

const { text_white, transparent } = ColorPalettes.textColors
const isHexColour = (colour?: string): colour is string => /^#[0-9a-f]{6}$/i.test(colour ?? '')

/** Standard button of the launcher. It fills its parent. */
export function CustomAnimatedButton(props: CustomAnimatedButtonProps) {
  const { buttonText, backgroundColor, disabled = false, buttonLoader = false } = props
  const press = usePress(props.onButtonPressed, disabled)
  const { isOver, hoverProps } = useHover(disabled)

  const darker = isHexColour(backgroundColor) && increaseBrightness(backgroundColor, -10)
  return (
    <AnimatedView style={[styles.frame, press.pressStyle]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={buttonText}
        aria-busy={buttonLoader}
        disabled={disabled}
        onPress={press.onPress}
        {...(darker && hoverProps)}
        style={[
          styles.surface,
          {
            backgroundColor: isOver && darker ? darker : backgroundColor,
            borderColor: props.borderColor || transparent,
            borderRadius: props.borderRadius || 8,
            borderWidth: props.borderWidth || 1,
          },
        ]}
      >
        {buttonLoader ? (
          <ActivityIndicator size={props.size ?? 35} color={text_white} />
        ) : (
          <Text
            selectable={false}
            numberOfLines={1}
            style={{
              fontFamily: props.fontWeigth ?? CUSTOM_FONT.bold,
              fontSize: props.fontSize || getFontSize(AUTHENTICATION.loginBtnTxt),
              color: props.textColor ?? text_white,
            }}
          >
            {buttonText}
          </Text>
        )}
      </Pressable>
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  frame: { width: '100%', height: '100%', borderRadius: 8 },
  surface: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
})
