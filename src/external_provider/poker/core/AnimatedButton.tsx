import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { getSelectionProps } from '#platform/selection'
import { increaseBrightness } from '#shared/increaseBrightness'
import { DOUBLE_TAP_MS } from '#shared/doubleTap'
import { Pressable } from '#shared/views/Pressable'
import { useHover } from '#shared/views/useHover'
import { type PressAction, usePress } from '#shared/views/usePress'

export type AnimatedButtonProps = {
  onButtonPressed?: PressAction
  /** Called for the second of two presses within 300 ms, instead of `onButtonPressed`. */
  onDoubleClick?: () => void
  noAnimation?: boolean
  disabled?: boolean
  /**
   * Ignores presses, as if disabled, but keeps the keyboard focus. Browsers take the focus away from a disabled button.
   */
  isWaiting?: boolean
  backgroundColor?: string
  hoverBg?: string
  borderRadius?: number
  /** Style of the outer frame. By default, the button fills its parent. */
  buttonStyle?: StyleProp<ViewStyle>
  /** Pass any object to centre the content. The styles in it aren't applied. */
  style?: object
  accessibilityLabel?: string
  /** Set this for a button that belongs to a group, so that screen readers say whether it is selected. */
  isSelected?: boolean
  children?: ReactNode
}

/** A button that shrinks briefly when pressed, then calls its handler. Taps during the animation are ignored. */
export function AnimatedButton(props: AnimatedButtonProps) {
  const { onDoubleClick, disabled = false, isWaiting, noAnimation, backgroundColor, hoverBg, borderRadius } = props
  const isInactive = disabled || isWaiting
  const press = usePress(props.onButtonPressed, isInactive, { minScale: 0.98, growMs: 50, skipsAnimation: noAnimation })
  const { isOver, hoverProps } = useHover(isInactive)
  const singlePressAt = useRef(-Infinity)

  const onPress = () => {
    if (onDoubleClick) {
      const now = Date.now()
      if (now - singlePressAt.current < DOUBLE_TAP_MS) return onDoubleClick()
      singlePressAt.current = now
    }
    press.onPress()
  }

  const hoverColour = hoverBg ?? (backgroundColor && increaseBrightness(backgroundColor, -10))
  return (
    <AnimatedView style={[styles.frame, props.buttonStyle ?? styles.full, press.pressStyle]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={props.accessibilityLabel}
        {...(props.isSelected !== undefined && getSelectionProps(props.isSelected))}
        aria-busy={isWaiting}
        disabled={disabled}
        onPress={onPress}
        {...(hoverColour && hoverProps)}
        style={[
          styles.full,
          props.style && styles.centred,
          { borderRadius: borderRadius || 5, backgroundColor: isOver ? hoverColour : backgroundColor },
        ]}
      >
        {props.children}
      </Pressable>
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  frame: { borderRadius: 5 },
  full: { width: '100%', height: '100%' },
  centred: { alignItems: 'center', justifyContent: 'center' },
})
