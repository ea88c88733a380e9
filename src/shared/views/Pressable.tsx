import type { ComponentType, ReactNode, Ref } from 'react'
import {
  Pressable as PhonePressable,
  type PressableProps as PhonePressableProps,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { isDesktopLayer } from '../settings'
import { usePointer } from './usePointer'

export type PressableProps = Omit<PhonePressableProps, 'children'> & {
  ref?: Ref<View>
  /** How large it gets under the mouse, in place of the veil. */
  growth?: number
  children?: ReactNode
}

/**
 * Answers the mouse with a light veil over all that it shows. A view that watches the mouse itself has an answer of its
 * own, and one without a role is no button: it closes what lies before it.
 */
function PressableAtDesk({ growth, style, children, ...props }: PressableProps) {
  const { isOver, watch } = usePointer(!!props.disabled)
  const answers = isOver && (props.role ?? props.accessibilityRole) !== undefined
  return (
    <PhonePressable
      {...watch}
      {...props}
      style={(state) => [
        typeof style === 'function' ? style(state) : style,
        growth !== undefined && [growing, answers && { transform: [{ scale: growth }] }],
      ]}
    >
      {children}
      {answers && growth === undefined && <View style={veil} />}
    </PhonePressable>
  )
}

// Only browsers have a mouse here, and what they alone understand is not in the types.
const growing = { transitionProperty: 'transform', transitionDuration: '150ms' } as ViewStyle
const veil = {
  ...StyleSheet.absoluteFill,
  borderRadius: 'inherit',
  backgroundColor: '#FFFFFF1A',
  pointerEvents: 'none',
} as unknown as ViewStyle

/** On the phone it is what it always was. */
export const Pressable: ComponentType<PressableProps> = isDesktopLayer() ? PressableAtDesk : PhonePressable
