import { type ReactNode, useRef, useState } from 'react'
import { Animated, Easing, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { increaseBrightness } from '#shared/increaseBrightness'
import { StaticKey } from './StaticKey'

export type AnimatedButtonProps = {
  onButtonPressed?: () => void
  /** Takes every further press within 300 ms of one that counted as single. */
  onDoubleClick?: () => void
  noAnimation?: boolean
  disabled?: boolean
  backgroundColor?: string
  hoverBg?: string
  borderRadius?: number
  /** The outer frame; without it the button fills its parent. */
  buttonStyle?: StyleProp<ViewStyle>
  /** Its presence centres the content. */
  style?: object
  accessibilityLabel?: string
  children?: ReactNode
}

const STEP_MS = 50
const DOUBLE_PRESS_MS = 300

/** Shrinks for a moment when pressed and acts when it is back at its size. */
export function AnimatedButton(props: AnimatedButtonProps) {
  const { onButtonPressed, onDoubleClick, disabled = false, backgroundColor, hoverBg, borderRadius } = props
  const [press] = useState(() => new Animated.Value(1))
  const [isHovered, setHovered] = useState(false)
  const singlePressAt = useRef(-Infinity)

  const shrinkTo = (toValue: number) =>
    Animated.timing(press, {
      toValue,
      duration: STEP_MS,
      easing: Easing.linear,
      useNativeDriver: StaticKey.USE_NATIVE_DRIVER,
    })

  const onPress = () => {
    if (onDoubleClick) {
      const now = Date.now()
      if (now - singlePressAt.current < DOUBLE_PRESS_MS) return onDoubleClick()
      singlePressAt.current = now
    }
    if (props.noAnimation) return onButtonPressed?.()
    // A new press cuts this one short, and only the last one acts.
    Animated.sequence([shrinkTo(0.98), shrinkTo(1)]).start(({ finished }) => finished && onButtonPressed?.())
  }

  const hoverColour = hoverBg ?? (backgroundColor && increaseBrightness(backgroundColor, -10))
  const opacity = press.interpolate({ inputRange: [0.85, 1], outputRange: [0.6, 1] })
  return (
    <AnimatedView style={[styles.frame, props.buttonStyle ?? styles.full, { opacity, transform: [{ scale: press }] }]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={props.accessibilityLabel}
        disabled={disabled}
        onPress={onPress}
        onHoverIn={() => setHovered(true)}
        onHoverOut={() => setHovered(false)}
        style={[
          styles.full,
          props.style && styles.centred,
          { borderRadius: borderRadius || 5, backgroundColor: isHovered && !disabled ? hoverColour : backgroundColor },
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
