/*
 * Draws an on/off switch that keeps its own state and asks its owner to confirm each change. A tap
 * passes through `usePress` to `toggle`, which flips the switch at once, awaits the callback and
 * undoes the flip if the answer is false. One animated value from 0 (off) to 1 (on) moves both
 * knob and label, over distances computed from their measured widths.
 */
import { useEffect, useState } from 'react'
import { Animated, type DimensionValue, type LayoutChangeEvent, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import { createAnimation } from '../createAnimation'
import { CustomSwitchStyles } from './CustomSwitchStyles'

type CustomToggleProps<Item> = {
  /** `active` is the initial state. If `enabled` is false, the switch ignores taps. */
  toggleButtonStatus: { active: boolean; enabled: boolean }
  /** Returns whether the change was accepted. If not, the switch flips back. */
  toggleCallback: (value: boolean, item: Item) => Promise<boolean>
  item: Item
  accessibilityLabel: string
  activeText?: string
  inActiveText?: string
  activeBackgroundColor?: string
  inActiveBackgroundColor?: string
  ActivebuttonColor?: string
  InActivebuttonColor?: string
  width?: DimensionValue
  /** Font size of the label in portrait, in design points. Landscape uses the style sheet's size. */
  fontSize?: number
}

const { popups } = ColorPalettesProvider
const SLIDE_MS = 350
/**
 * The knob starts 3 points inside the track (1 of border, 2 of margin) and must stop 3 points
 * before the other end, which makes 6. With a track of 60 and a knob of 20 it moves 60 - 20 - 6 =
 * 34, from 3 to 37, and ends at 57. A change to the border or to the knob's margin must be matched
 * here.
 */
const GAP = 6

/** An on/off switch. It flips immediately on tap, and flips back if the change is rejected. */
export function CustomToggle<Item>({ toggleButtonStatus, toggleCallback, item, ...options }: CustomToggleProps<Item>) {
  // The prop is only read on mount; a later change of `active` doesn't move the switch.
  const [isToggledOn, setToggledOn] = useState(toggleButtonStatus.active)
  // The lazy initialiser creates the value once and starts it at the end that matches the state,
  // so nothing slides on mount.
  const [position] = useState(() => new Animated.Value(isToggledOn ? 1 : 0))
  const [track, measureTrack] = useMeasuredWidth()
  const [knob, measureKnob] = useMeasuredWidth()
  const [label, measureLabel] = useMeasuredWidth()
  // Stops a slide that is still running when the switch unmounts.
  useEffect(() => () => position.stopAnimation(), [position])

  const setSwitch = (isOn: boolean) => {
    createAnimation(position, isOn ? 1 : 0, SLIDE_MS).start()
    setToggledOn(isOn)
  }
  const toggle = async () => {
    const isOn = !isToggledOn
    setSwitch(isOn)
    // `isOn` belongs to this tap, so the flip back restores the state from before it, however long
    // the answer takes.
    if (!(await toggleCallback(isOn, item))) setSwitch(!isOn)
  }
  const press = usePress(toggle, !toggleButtonStatus.enabled, { skipsAnimation: true })
  // A negative distance moves to the left. With a track of 60 and a label of 36, the label shifts
  // by 36 - 60 + 6 = -18 while the knob goes right, which frees the end where the knob stops.
  const getShiftTransform = (distance: number) => [
    { translateX: position.interpolate({ inputRange: [0, 1], outputRange: [0, distance] }) },
  ]

  const { activeBackgroundColor = popups.secondary_bg, inActiveBackgroundColor = popups.secondary_bg } = options
  const { ActivebuttonColor = popups.highlight, InActivebuttonColor = popups.text_colors.detail_info_text } = options
  // Undefined in landscape, so that the size in the style sheet isn't overridden.
  const fontSize = StaticKey.IS_LANDSCAPE ? undefined : { fontSize: getReadableFontSize(options.fontSize ?? 8.5) }
  return (
    <Pressable
      role="switch"
      aria-checked={isToggledOn}
      aria-label={options.accessibilityLabel}
      disabled={!toggleButtonStatus.enabled}
      hitSlop={10}
      onPress={press.onPress}
      style={[getLayoutStyle(CustomSwitchStyles, 'box'), options.width !== undefined && { width: options.width }]}
    >
      <View style={getLayoutStyle(CustomSwitchStyles, 'margin')} />
      <View
        onLayout={measureTrack}
        style={[
          getLayoutStyle(CustomSwitchStyles, 'track'),
          { backgroundColor: isToggledOn ? activeBackgroundColor : inActiveBackgroundColor },
        ]}
      >
        <AnimatedView
          onLayout={measureKnob}
          style={[
            getLayoutStyle(CustomSwitchStyles, 'knob'),
            getLayoutStyle(CustomSwitchStyles, isToggledOn ? 'on' : 'off'),
            { backgroundColor: isToggledOn ? ActivebuttonColor : InActivebuttonColor },
            { transform: getShiftTransform(track - knob - GAP) },
          ]}
        />
        <AnimatedView
          onLayout={measureLabel}
          style={[getLayoutStyle(CustomSwitchStyles, 'label'), { transform: getShiftTransform(label - track + GAP) }]}
        >
          <Text numberOfLines={1} style={[getLayoutStyle(CustomSwitchStyles, 'text'), fontSize]}>
            {isToggledOn ? (options.activeText ?? 'ON') : (options.inActiveText ?? 'OFF')}
          </Text>
        </AnimatedView>
      </View>
    </Pressable>
  )
}

/**
 * Returns a width and the `onLayout` handler that updates it. The width is 0 until the first
 * layout, and a later change of size renders the switch again with new distances.
 */
function useMeasuredWidth() {
  const [width, setWidth] = useState(0)
  return [width, ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)] as const
}
