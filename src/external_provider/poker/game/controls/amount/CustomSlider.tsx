import { useEffect, useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, type NativeTouchEvent, StyleSheet, View } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import sliderFill from '#poker/customer_build_config/assets/images/game/popups/Slider.png'
import sliderChip from '#poker/customer_build_config/assets/images/game/popups/sliderChip.png'
import { responsiveSheet } from '#shared/responsiveSheet'
import { moveTo } from '../../moveTo'
import { amountAt } from './amountRange'

type CustomSliderProps = {
  /** Where the knob stands, from 0 to 1. It moves only when the caller says so. */
  loadPosition: number
  /** Milliseconds in which it gets there. */
  duration: number
  onSlide: (position: number, duration: number) => void
  /** A range of a single amount leaves nothing to slide. */
  buyInInfo: { minBuyIn: number; maxBuyIn: number }
}

const FIRST_TOUCH_MS = 250
const within = (position: number) => Math.min(Math.max(position || 0, 0), 1)

/** Chooses an amount by the place of a knob. */
export function CustomSlider({ loadPosition, duration, onSlide, buyInInfo }: CustomSliderProps) {
  const [width, setWidth] = useState(0)
  const [position] = useState(() => new Animated.Value(within(loadPosition)))
  useEffect(() => {
    const toValue = within(loadPosition)
    if (!duration) return position.setValue(toValue)
    const run = moveTo(position, toValue, duration)
    run.start()
    return () => run.stop()
  }, [loadPosition, duration, position])

  const { minBuyIn: min, maxBuyIn: max } = buyInInfo
  const isDisabled = min === max
  /**
   * The finger that slides, for all others on the screen are told too, and where the slider begins on the page: a phone
   * measures each later touch from whatever lies under the finger by then.
   */
  const held = useRef({ finger: '', left: 0 })
  const slide = ({ identifier, pageX }: NativeTouchEvent, ms: number) => {
    const { finger, left } = held.current
    if (width > 0 && identifier === finger) onSlide(within((pageX - left) / width), ms)
  }
  /** A phone that has told the slider of one finger tells it of all that follow, wherever they press. */
  const grab = ({ nativeEvent }: GestureResponderEvent) => {
    const { identifier, target, touches, pageX, locationX } = nativeEvent
    const isFirst = touches.filter((touch) => touch.target === target).length < 2
    held.current = { finger: isFirst ? identifier : '', left: pageX - locationX }
    slide(nativeEvent, FIRST_TOUCH_MS)
    return isFirst
  }
  const shift = (way: number) => ({
    transform: [{ translateX: position.interpolate({ inputRange: [0, 1], outputRange: [-way, 0] }) }],
  })
  return (
    <View
      accessibilityRole="adjustable"
      accessibilityLabel="Amount"
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={amountAt({ min, max }, within(loadPosition))}
      style={[styles.slider, isDisabled && styles.disabled]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={grab}
      // A phone takes the finger from the slider as soon as any other is lifted.
      onMoveShouldSetResponder={({ nativeEvent }) => nativeEvent.identifier === held.current.finger}
      onResponderTerminationRequest={() => false}
      onResponderMove={({ nativeEvent }) => slide(nativeEvent, 0)}
    >
      <View style={styles.track}>
        <Animated.View style={[styles.full, shift(width)]}>
          <StillPicture source={sliderFill} resizeMode="stretch" />
        </Animated.View>
      </View>
      <Animated.View style={[styles.knobLayer, shift(width - KnobStyle.knob.width)]}>
        <View style={KnobStyle.knob}>
          <StillPicture source={sliderChip} resizeMode="contain" />
        </View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  slider: { width: '100%', height: '100%', justifyContent: 'center' },
  disabled: { opacity: 0.3, pointerEvents: 'none' },
  full: { width: '100%', height: '100%' },
  // Touches count from the edge of the slider, so nothing in it may take them.
  track: { width: '100%', height: '26%', borderRadius: 50, overflow: 'hidden', pointerEvents: 'none' },
  knobLayer: { position: 'absolute', width: '100%', alignItems: 'flex-end', pointerEvents: 'none' },
})

const KnobStyle = responsiveSheet(() => ({
  knob: { width: ResponsiveWidth(0.016108333, 0.034), height: ResponsiveHeight(0.075, 0.033942939) },
}))
