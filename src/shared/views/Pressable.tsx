import type { ComponentType, ReactNode, Ref } from 'react'
import {
  Pressable as PhonePressable,
  type PressableProps as PhonePressableProps,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { isDesktopLayer } from '../settings'
import { useHover } from './useHover'

export type PressableProps = Omit<PhonePressableProps, 'children'> & {
  ref?: Ref<View>
  /** Scale of the button while the mouse is over it. Replaces the highlight. */
  growth?: number
  children?: ReactNode
}

/**
 * Highlights its content while the mouse is over it. Ignores the mouse if the view handles it itself, or if the view
 * has no role. A view without a role is usually not a button, but the area around a popup, where a click closes the
 * popup.
 */
function DesktopPressable({ growth, style, children, ...props }: PressableProps) {
  const { isOver, hoverProps } = useHover(!!props.disabled)
  const showsHover = isOver && (props.role ?? props.accessibilityRole) !== undefined
  return (
    <PhonePressable
      {...hoverProps}
      {...props}
      style={(state) => [
        typeof style === 'function' ? style(state) : style,
        growth !== undefined && [growthStyle, showsHover && { transform: [{ scale: growth }] }],
      ]}
    >
      {children}
      {showsHover && growth === undefined && <View style={highlightStyle} />}
    </PhonePressable>
  )
}

// Only browsers use these styles. React Native's types don't include them.
const growthStyle = { transitionProperty: 'transform', transitionDuration: '150ms' } as ViewStyle
const highlightStyle = {
  ...StyleSheet.absoluteFill,
  borderRadius: 'inherit',
  backgroundColor: '#FFFFFF1A',
  pointerEvents: 'none',
} as unknown as ViewStyle

/** React Native's `Pressable`, which on desktop also reacts to the mouse. */
export const Pressable: ComponentType<PressableProps> = isDesktopLayer() ? DesktopPressable : PhonePressable
