import { type ReactNode, useEffect, useEffectEvent, useId, useState } from 'react'
import { Animated, Keyboard, StyleSheet, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { tintStatusBarArea } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import closeImage from '#poker/customer_build_config/assets/images/game/popups/close_btn.png'
import { Pressable } from '#shared/views/Pressable'
import { createAnimation } from '../createAnimation'
import { PopupTitleId } from './PopupSheet'

export type GameCommonPopupProps = {
  /** Set this to `false` to close the popup. It has no effect with `isBuyInpopup`. */
  showPopUp: boolean
  /** Called when the popup has closed. The parent must then remove it. */
  closePopup: () => void
  popUpToShow: ReactNode
  /** Height in points. */
  popupHeight?: number
  popupWidth?: number
  showCloseBtn?: boolean
  isCloseBtnEnabled?: boolean
  closeBtnWidth?: number
  disableTintClick?: boolean
  /**
   * Closes the popup without animation, and allows a tap outside to close it even with `disableTintClick`. If the
   * keyboard is open, the first attempt only hides the keyboard.
   */
  isBuyInpopup?: boolean
  isStatsPopup?: boolean
  boardId?: string
}

const { popups } = ColorPalettesProvider
const SLIDE_MS = 100

/** The frame of popups that slide up over the table. */
export function GameCommonPopup(props: GameCommonPopupProps) {
  const { showPopUp, closePopup, isBuyInpopup = false, boardId } = props
  const [progress] = useState(() => new Animated.Value(0))
  const isKeyboardUp = useIsKeyboardOpen()
  const titleId = useId()

  const onClosed = () => {
    MultiClickHandler.getInstance().disable()
    closePopup()
  }

  const close = () => {
    // Some text fields save when they lose the focus. On a phone, pressing a button doesn't take it from them.
    Keyboard.dismiss()
    if (!isBuyInpopup) createAnimation(progress, 0, SLIDE_MS).start(({ finished }) => finished && onClosed())
    else if (!isKeyboardUp) onClosed()
  }

  const updateVisibility = useEffectEvent(() => {
    if (showPopUp) createAnimation(progress, 1, SLIDE_MS).start()
    else if (!isBuyInpopup) close()
  })
  useEffect(() => updateVisibility(), [showPopUp, boardId])
  useEffect(() => () => progress.stopAnimation(), [progress])
  useEffect(() => tintStatusBarArea(), [boardId])

  const height = props.popupHeight || ResponsiveHeight(0.52955665, 0.52955665)
  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [StaticKey.GAME_DIMENSION.height, 0],
  })
  return (
    <View style={[styles.frame, StaticKey.IS_DESKTOP_BROWSER && styles.centred]}>
      <Pressable
        accessibilityLabel="Close popup"
        // Even without a handler, this layer keeps taps from reaching the table.
        onPress={props.disableTintClick && !isBuyInpopup ? undefined : close}
        style={styles.tint}
      />
      <AnimatedView
        role="dialog"
        aria-labelledby={titleId}
        // Captures all touches, because a swipe that starts next to a control would otherwise switch to another table.
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        style={[
          styles.popup,
          { height, width: props.popupWidth || '100%', opacity: progress, transform: [{ translateY }] },
        ]}
      >
        <FocusOnOpen />
        <PopupTitleId value={titleId}>{props.popUpToShow}</PopupTitleId>
        {isKeyboardUp && !props.isStatsPopup && <Pressable onPress={Keyboard.dismiss} style={styles.aboveKeyboard} />}
        {props.showCloseBtn && (
          <View style={[styles.close, getCloseButtonPosition(!!props.closeBtnWidth)]}>
            <AnimatedButton accessibilityLabel="Close" disabled={!props.isCloseBtnEnabled} onButtonPressed={close}>
              <CustomImageRender defaultImage={closeImage} style={styles.closeImage} />
            </AnimatedButton>
          </View>
        )}
      </AnimatedView>
    </View>
  )
}

function useIsKeyboardOpen() {
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setOpen(true)),
      Keyboard.addListener('keyboardDidHide', () => setOpen(false)),
    ]
    return () => subscriptions.forEach((subscription) => subscription?.remove())
  }, [])
  return isOpen
}

/** Returns the position of the close button's touch area, which is larger than the icon and centred on it. */
function getCloseButtonPosition(isHigher: boolean) {
  const size = 44
  const width = ResponsiveWidth(0.020833333, 0.06)
  const height = ResponsiveHeight(0.02853067, 0.038945813)
  return {
    width: size,
    height: size,
    right: ResponsiveWidth(0.020833333, 0.024) - (size - width) / 2,
    top: ResponsiveHeight(0.021398003, isHigher ? 0.006157635 : 0.011083744) - (size - height) / 2,
  }
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  centred: { justifyContent: 'center' },
  tint: { position: 'absolute', width: '100%', height: '100%', backgroundColor: popups.opacity_bg },
  popup: { alignItems: 'center' },
  aboveKeyboard: { position: 'absolute', width: '100%', height: '75%' },
  close: { position: 'absolute', zIndex: 99 },
  closeImage: { width: 20, height: 20, margin: 12 },
})
