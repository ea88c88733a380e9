import { useEffect, useState } from 'react'
import { Animated, type DimensionValue, type LayoutChangeEvent, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ReadableFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import { moveTo } from '../moveTo'
import { CustomSwitchStyles } from './CustomSwitchStyles'

type CustomToggleProps<Item> = {
  /** `active` is where it starts; only an enabled switch takes taps. */
  toggleButtonStatus: { active: boolean; enabled: boolean }
  /** Tells whether the change was taken; the switch goes back when it was not. */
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
  /** Of the label in portrait, in design points. */
  fontSize?: number
}

const { popups } = ColorPalettesProvider
const SLIDE_MS = 350
const GAP = 6

/** The on/off switch of the menus: it moves at the tap, the label makes room for the knob. */
export function CustomToggle<Item>({ toggleButtonStatus, toggleCallback, item, ...look }: CustomToggleProps<Item>) {
  const [isToggledOn, setToggledOn] = useState(toggleButtonStatus.active)
  const [position] = useState(() => new Animated.Value(isToggledOn ? 1 : 0))
  const [track, measureTrack] = useWidth()
  const [knob, measureKnob] = useWidth()
  const [label, measureLabel] = useWidth()
  useEffect(() => () => position.stopAnimation(), [position])

  const turn = (isOn: boolean) => {
    moveTo(position, isOn ? 1 : 0, SLIDE_MS).start()
    setToggledOn(isOn)
  }
  const flip = async () => {
    const isOn = !isToggledOn
    turn(isOn)
    if (!(await toggleCallback(isOn, item))) turn(!isOn)
  }
  const press = usePress(flip, !toggleButtonStatus.enabled, { isStill: true })
  const shift = (distance: number) => [
    { translateX: position.interpolate({ inputRange: [0, 1], outputRange: [0, distance] }) },
  ]

  const { activeBackgroundColor = popups.secondary_bg, inActiveBackgroundColor = popups.secondary_bg } = look
  const { ActivebuttonColor = popups.highlight, InActivebuttonColor = popups.text_colors.detail_info_text } = look
  const fontSize = StaticKey.IS_LANDSCAPE ? undefined : { fontSize: ReadableFontSize(look.fontSize ?? 8.5) }
  return (
    <Pressable
      role="switch"
      aria-checked={isToggledOn}
      aria-label={look.accessibilityLabel}
      disabled={!toggleButtonStatus.enabled}
      hitSlop={10}
      onPress={press.onPress}
      style={[styleOf(CustomSwitchStyles, 'box'), look.width !== undefined && { width: look.width }]}
    >
      <View style={styleOf(CustomSwitchStyles, 'margin')} />
      <View
        onLayout={measureTrack}
        style={[
          styleOf(CustomSwitchStyles, 'track'),
          { backgroundColor: isToggledOn ? activeBackgroundColor : inActiveBackgroundColor },
        ]}
      >
        <AnimatedView
          onLayout={measureKnob}
          style={[
            styleOf(CustomSwitchStyles, 'knob'),
            styleOf(CustomSwitchStyles, isToggledOn ? 'on' : 'off'),
            { backgroundColor: isToggledOn ? ActivebuttonColor : InActivebuttonColor },
            { transform: shift(track - knob - GAP) },
          ]}
        />
        <AnimatedView
          onLayout={measureLabel}
          style={[styleOf(CustomSwitchStyles, 'label'), { transform: shift(label - track + GAP) }]}
        >
          <Text numberOfLines={1} style={[styleOf(CustomSwitchStyles, 'text'), fontSize]}>
            {isToggledOn ? (look.activeText ?? 'ON') : (look.inActiveText ?? 'OFF')}
          </Text>
        </AnimatedView>
      </View>
    </Pressable>
  )
}

function useWidth() {
  const [width, setWidth] = useState(0)
  return [width, ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)] as const
}
