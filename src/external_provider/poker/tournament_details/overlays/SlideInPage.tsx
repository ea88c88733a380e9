import { type ReactNode, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'

type SlideInPageProps = {
  /** Event that opens the page (true) or closes it (false). */
  event: (typeof PokerEventNames)['OPEN_BLIND_STRUCTURE' | 'SHOW_SATELLITE_PAGE']
  label: string
  /** Called when the page has closed, but not if it was reopened during the closing animation. */
  onClose: () => void
  /** If false, the page appears without an animation in landscape. On desktop, pages never slide. */
  slidesInLandscape?: boolean
  children: ReactNode
}

const SLIDE_MS = 200

/** A page that slides in from the right above the tournament's own pages. The header's back arrow closes it. */
export function SlideInPage({ event, label, onClose, slidesInLandscape = true, children }: SlideInPageProps) {
  const [isVisible, setVisible] = useState(false)
  const [position] = useState(() => new Animated.Value(0))
  useEvent(StaticKey.GLOBAL_EMITTER, event, (isOpen) => {
    if (isOpen) setVisible(true)
    timing(position, { toValue: isOpen ? 1 : 0, duration: StaticKey.IS_DESKTOP_BROWSER ? 0 : SLIDE_MS }).start(
      ({ finished }) => {
        if (!finished || isOpen) return
        onClose()
        setVisible(false)
      },
    )
  })
  if (!isVisible) return null
  const startOffset = StaticKey.IS_LANDSCAPE && !slidesInLandscape ? 0 : StaticKey.SCREEN_DIMENSION.width
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [startOffset, 0] })
  return (
    <AnimatedView role="dialog" aria-label={label} style={[styles.page, { transform: [{ translateX }] }]}>
      {children}
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalettesProvider.detail_lobby.secondary_bg },
})
