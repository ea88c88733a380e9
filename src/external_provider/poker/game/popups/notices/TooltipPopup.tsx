import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { tileRowHeight } from '../../layout/tileSpace'
import { createAnimation } from '../../createAnimation'
import { PopupText } from '../PopupText'
import { DESKTOP_MESSAGE_POSITION, useWaitingTableSpace } from './desktopMessagePosition'

type TooltipPopupProps = {
  /** A new object restarts the timer, even if the text is the same. */
  message: { text: string }
  /** Time in milliseconds until the message starts to slide out. */
  delay: number
  /** Called when the message has finished sliding out. */
  closePopup: () => void
}

const SLIDE_MS = 400

/** A short message that slides in and disappears automatically. A new message replaces it immediately. */
export function TooltipPopup({ message, delay, closePopup }: TooltipPopupProps) {
  const [progress] = useState(() => new Animated.Value(0))
  const bottom = useWaitingTableSpace()
  const onClosed = useEffectEvent(closePopup)
  useEffect(() => {
    createAnimation(progress, 1, SLIDE_MS).start()
    const timer = setTimeout(
      () => createAnimation(progress, 0, SLIDE_MS).start(({ finished }) => finished && onClosed()),
      delay,
    )
    return () => {
      clearTimeout(timer)
      progress.stopAnimation()
    }
  }, [progress, delay, message])

  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: StaticKey.IS_DESKTOP_BROWSER ? [100, 0] : [-100, 4],
  })
  return (
    <AnimatedView
      role="status"
      style={[
        styles.box,
        getTooltipPosition(),
        !!bottom && { bottom },
        { minHeight: ResponsiveHeight(0.13, 0.06, 0.067760342), opacity: progress, transform: [{ translateY }] },
      ]}
    >
      <PopupText numberOfLines={2} size={{ p: 9.310342993, l: 14.55171109 }}>
        {message.text}
      </PopupText>
    </AnimatedView>
  )
}

function getTooltipPosition(): ViewStyle {
  if (StaticKey.IS_DESKTOP_BROWSER) return DESKTOP_MESSAGE_POSITION
  if (StaticKey.IS_LANDSCAPE) return { top: '2%', alignSelf: 'center', width: '50%' }
  // Show the message below the table tiles, so that a tile that is waiting for the player stays visible.
  return { top: tileRowHeight(), alignSelf: 'center', width: '90%' }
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
