import { useEffect, useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, type NativeTouchEvent, StyleSheet, View } from 'react-native'
import { StaticImage } from '#platform/staticImage'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import sliderFill from '#poker/customer_build_config/assets/images/game/popups/Slider.png'
import sliderChip from '#poker/customer_build_config/assets/images/game/popups/sliderChip.png'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { createAnimation } from '../../createAnimation'

type CustomSliderProps = {
  /** Position of the knob, from 0 to 1. The knob doesn't move unless the parent updates this value in `onSlide`. */
  loadPosition: number
  /** Duration of the knob's movement to `loadPosition`, in ms. */
  duration: number
  onSlide: (position: number, duration: number) => void
  /** The range of amounts. If both limits are equal, the slider is disabled. */
  buyInInfo: { minBuyIn: number; maxBuyIn: number }
  /** The chosen amount, which screen readers announce. */
  amount: number
}

const FIRST_TOUCH_MS = 250
const clampPosition = (position: number) => Math.min(Math.max(position || 0, 0), 1)

/** A slider for choosing an amount. */
export function CustomSlider({ loadPosition, duration, onSlide, buyInInfo, amount }: CustomSliderProps) {
  const [width, setWidth] = useState(0)
  const [position] = useState(() => new Animated.Value(clampPosition(loadPosition)))
  useEffect(() => {
    const toValue = clampPosition(loadPosition)
    if (!duration) return position.setValue(toValue)
    const animation = createAnimation(position, toValue, duration)
    animation.start()
    return () => animation.stop()
  }, [loadPosition, duration, position])

  const { minBuyIn: min, maxBuyIn: max } = buyInInfo
  const isDisabled = min === max
  const announcedAmount = Math.max(Math.min(amount, max), min)
  /**
   * `touchId` identifies the touch that moves the knob, because events of other touches arrive too. `left` is the
   * slider's left edge on the page. It is stored when the touch starts, because phones report later positions relative
   * to the view that is then under the finger.
   */
  const drag = useRef({ touchId: '', left: 0 })
  const slideTo = ({ identifier, pageX }: NativeTouchEvent, animationMs: number) => {
    const { touchId, left } = drag.current
    if (width > 0 && identifier === touchId) onSlide(clampPosition((pageX - left) / width), animationMs)
  }
  /**
   * Starts sliding with the first finger only. While that finger is on the slider, phones also send the slider all
   * other touches, wherever they are on the screen.
   */
  const onTouchStart = ({ nativeEvent }: GestureResponderEvent) => {
    const { identifier, target, touches, pageX, locationX } = nativeEvent
    const { touchId } = drag.current
    const sliderTouches = touches.filter((touch) => touch.target === target)
    // The finger on the knob keeps control, even if another finger taps elsewhere.
    if (identifier !== touchId && sliderTouches.some((touch) => touch.identifier === touchId)) return true
    const isFirst = sliderTouches.length < 2
    drag.current = { touchId: isFirst ? identifier : '', left: pageX - locationX }
    slideTo(nativeEvent, FIRST_TOUCH_MS)
    return isFirst
  }
  const getShiftStyle = (distance: number) => ({
    transform: [{ translateX: position.interpolate({ inputRange: [0, 1], outputRange: [-distance, 0] }) }],
  })
  return (
    <View
      accessibilityRole="adjustable"
      accessibilityLabel="Amount"
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={announcedAmount}
      // Android drops the cents of `aria-valuenow`, so pass the amount as text too.
      aria-valuetext={String(announcedAmount)}
      style={[styles.slider, isDisabled && styles.disabled]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={onTouchStart}
      // On a phone, lifting any other finger ends the slider's touch, so the slider has to claim the touch again.
      onMoveShouldSetResponder={({ nativeEvent }) => nativeEvent.identifier === drag.current.touchId}
      onResponderTerminationRequest={() => false}
      onResponderMove={({ nativeEvent }) => slideTo(nativeEvent, 0)}
    >
      <View style={styles.track}>
        <Animated.View style={[styles.full, getShiftStyle(width)]}>
          <StaticImage source={sliderFill} resizeMode="stretch" />
        </Animated.View>
      </View>
      <Animated.View style={[styles.knobLayer, getShiftStyle(width - KnobStyle.knob.width)]}>
        <View style={KnobStyle.knob}>
          <StaticImage source={sliderChip} resizeMode="contain" />
        </View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  slider: { width: '100%', height: '100%', justifyContent: 'center' },
  disabled: { opacity: 0.3, pointerEvents: 'none' },
  full: { width: '100%', height: '100%' },
  // Touch positions must be relative to the slider, so views inside the slider must not receive touches.
  track: { width: '100%', height: '26%', borderRadius: 50, overflow: 'hidden', pointerEvents: 'none' },
  knobLayer: { position: 'absolute', width: '100%', alignItems: 'flex-end', pointerEvents: 'none' },
})

const KnobStyle = createResponsiveSheet(() => ({
  knob: { width: ResponsiveWidth(0.016108333, 0.034), height: ResponsiveHeight(0.075, 0.033942939) },
}))
