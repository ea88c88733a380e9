import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { increaseBrightness } from '#shared/increaseBrightness'
import { SECOND_TAP_MS } from '#shared/secondTap'
import { Pressable } from '#shared/views/Pressable'
import { usePointer } from '#shared/views/usePointer'
import { type PressAction, usePress } from '#shared/views/usePress'

export type AnimatedButtonProps = {
  onButtonPressed?: PressAction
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

/** Shrinks for a moment when pressed and acts when it is back at its size: once, however quick the thumb. */
export function AnimatedButton(props: AnimatedButtonProps) {
  const { onDoubleClick, disabled = false, noAnimation, backgroundColor, hoverBg, borderRadius } = props
  const press = usePress(props.onButtonPressed, disabled, { least: 0.98, backMs: 50, isStill: noAnimation })
  const { isOver, watch } = usePointer(disabled)
  const singlePressAt = useRef(-Infinity)

  const onPress = () => {
    if (onDoubleClick) {
      const now = Date.now()
      if (now - singlePressAt.current < SECOND_TAP_MS) return onDoubleClick()
      singlePressAt.current = now
    }
    press.onPress()
  }

  const hoverColour = hoverBg ?? (backgroundColor && increaseBrightness(backgroundColor, -10))
  return (
    <AnimatedView style={[styles.frame, props.buttonStyle ?? styles.full, press.look]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={props.accessibilityLabel}
        disabled={disabled}
        onPress={onPress}
        {...(hoverColour && watch)}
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
