import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { tintStatusBarArea } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { CloseButton } from '#poker/game/info/shared/CloseButton'
import { createAnimation } from '#poker/game/createAnimation'
import { PopupButton } from '#poker/game/popups/PopupButton'
import { PopupSheet } from '#poker/game/popups/PopupSheet'
import { PopupText } from '#poker/game/popups/PopupText'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import type { PressAction } from '#shared/views/usePress'

type TournamentDetailsLobbyPopupProps = {
  text: string
  amounts?: [title: string, amount: string][]
  /** Label of the button. Without a button, the popup can only be closed. */
  button?: string
  showLoader?: boolean
  onButtonPress: PressAction
  /** Called after the player has pressed the close button or tapped beside the popup. */
  onClosed: () => void
}

const ANIMATION_MS = 300

const { popups, detail_lobby } = ColorPalettesProvider

/** A popup that slides up from the bottom over the dimmed page or, on desktop, a box that appears immediately. */
export function TournamentDetailsLobbyPopup(props: TournamentDetailsLobbyPopupProps) {
  const { text, amounts = [], button, showLoader, onButtonPress, onClosed } = props
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    createAnimation(progress, 1, ANIMATION_MS).start()
    tintStatusBarArea(popups.opacity_bg)
    return () => {
      progress.stopAnimation()
      tintStatusBarArea(detail_lobby.header_bg)
    }
  }, [progress])
  const closePopup = () => createAnimation(progress, 0, ANIMATION_MS).start(({ finished }) => finished && onClosed())
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  const size = isDesktop ? { p: 10.64, l: 12.4 } : undefined
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [StaticKey.GAME_DIMENSION.height, 0] })
  return (
    <View style={styles.layer}>
      <AnimatedView style={[styles.fill, { opacity: progress }]}>
        <Pressable aria-label="Close" onPress={closePopup} style={[styles.fill, !isDesktop && styles.tint]} />
      </AnimatedView>
      <AnimatedView
        role="dialog"
        aria-label="Info"
        style={isDesktop ? styles.box : [styles.sheet, { transform: [{ translateY }] }]}
      >
        <PopupSheet title="Info">
          <View style={styles.close}>
            <CloseButton onPress={closePopup} />
          </View>
          <View style={styles.content}>
            <PopupText size={size}>{text}</PopupText>
            {amounts.map(([title, amount]) => (
              <View key={title} style={styles.amount}>
                <PopupText colour="secondary" size={size}>
                  {title}
                </PopupText>
                <PopupText isBold colour="money" size={size}>
                  {amount}
                </PopupText>
              </View>
            ))}
            {button !== undefined && <PopupButton text={button} onPress={onButtonPress} isWaiting={showLoader} />}
          </View>
        </PopupSheet>
      </AnimatedView>
    </View>
  )
}

const styles = createResponsiveSheet(() => ({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', justifyContent: 'flex-end' } satisfies ViewStyle,
  fill: StyleSheet.absoluteFill,
  tint: { backgroundColor: popups.opacity_bg } satisfies ViewStyle,
  sheet: { width: '100%', height: ResponsiveHeight(0.62, 0.35) } satisfies ViewStyle,
  box: {
    position: 'absolute',
    left: '33%',
    top: '30.46875%',
    width: '35%',
    height: '40%',
    borderRadius: 8,
    boxShadow: '0px 8px 40px #000000B3',
  } satisfies ViewStyle,
  close: {
    position: 'absolute',
    top: StaticKey.IS_DESKTOP_BROWSER ? 0 : toPagePoints(4),
    right: toPagePoints(4),
  } satisfies ViewStyle,
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingHorizontal: toPagePoints(24),
  } satisfies ViewStyle,
  amount: { width: toPagePoints(220), flexDirection: 'row', justifyContent: 'space-between' } satisfies ViewStyle,
}))
