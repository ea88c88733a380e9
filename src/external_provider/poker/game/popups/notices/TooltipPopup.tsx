import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { tilesRow } from '../../layout/tilesRoom'
import { moveTo } from '../../moveTo'
import { PopupText } from '../PopupText'
import { DESK_PLACE, useRoomBelow } from './deskPlace'

type TooltipPopupProps = {
  /** Each one has its whole time: another record is another message, also with the same words. */
  message: { text: string }
  /** Milliseconds from its coming to its going. */
  delay: number
  /** It has gone. */
  closePopup: () => void
}

const SLIDE_MS = 400

/** A short text that slides in and goes by itself; a newer one takes its place at once. */
export function TooltipPopup({ message, delay, closePopup }: TooltipPopupProps) {
  const [shown] = useState(() => new Animated.Value(0))
  const roomBelow = useRoomBelow()
  const gone = useEffectEvent(closePopup)
  useEffect(() => {
    moveTo(shown, 1, SLIDE_MS).start()
    const timer = setTimeout(() => moveTo(shown, 0, SLIDE_MS).start(({ finished }) => finished && gone()), delay)
    return () => {
      clearTimeout(timer)
      shown.stopAnimation()
    }
  }, [shown, delay, message])

  const translateY = shown.interpolate({
    inputRange: [0, 1],
    outputRange: StaticKey.IS_DESKTOP_BROWSER ? [100, 0] : [-100, 4],
  })
  return (
    <AnimatedView
      role="status"
      style={[
        styles.box,
        placeOf(),
        !!roomBelow && { bottom: roomBelow },
        { minHeight: ResponsiveHeight(0.13, 0.06, 0.067760342), opacity: shown, transform: [{ translateY }] },
      ]}
    >
      <PopupText numberOfLines={2} size={{ p: 9.310342993, l: 14.55171109 }}>
        {message.text}
      </PopupText>
    </AnimatedView>
  )
}

function placeOf(): ViewStyle {
  if (StaticKey.IS_DESKTOP_BROWSER) return DESK_PLACE
  if (StaticKey.IS_LANDSCAPE) return { top: '2%', alignSelf: 'center', width: '50%' }
  // Below the open tables: one of them may be asking him.
  return { top: tilesRow(), alignSelf: 'center', width: '90%' }
}

const { secondary_bg, border_color } = ColorPalettesProvider.popups

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: border_color,
    backgroundColor: secondary_bg,
    pointerEvents: 'none',
  },
})
