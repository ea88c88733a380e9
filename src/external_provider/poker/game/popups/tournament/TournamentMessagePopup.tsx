import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { moveTo } from '../../moveTo'
import { PopupText } from '../PopupText'

type TournamentMessagePopupProps = {
  messageId?: number
  errorText: string
  /** Of a new level. */
  blinds?: string
  /** False takes the banner away. */
  showPopup: boolean
  autoClosePopup: boolean
  autoPopupCloseDelay: number
  /** It has gone. */
  onPressshowCloseButton: () => void
}

const BLINDS_UP = 303
const SCALE_MS = 300
const USUAL_DELAY = 1000

/** The banner for what a tournament tells its tables. */
export function TournamentMessagePopup(props: TournamentMessagePopupProps) {
  const { messageId = 0, errorText, blinds, showPopup, autoClosePopup, autoPopupCloseDelay } = props
  const [scale] = useState(() => new Animated.Value(0))
  const gone = useEffectEvent(props.onPressshowCloseButton)
  useEffect(() => {
    const leave = () => moveTo(scale, 0, SCALE_MS).start(({ finished }) => finished && gone())
    if (showPopup) moveTo(scale, 1, SCALE_MS).start()
    else leave()
    // Another text is read from its own beginning.
    const timer = showPopup && autoClosePopup ? setTimeout(leave, autoPopupCloseDelay || USUAL_DELAY) : undefined
    return () => clearTimeout(timer)
  }, [scale, showPopup, autoClosePopup, autoPopupCloseDelay, messageId, errorText])
  useEffect(() => () => scale.stopAnimation(), [scale])

  return (
    <AnimatedView role="status" style={[styles.banner, bannerSize(messageId), { transform: [{ scale }] }]}>
      {messageId === BLINDS_UP ? (
        <>
          <PopupText isBold colour="money" size={[11.3, 22]}>
            ↑ Blinds Up
          </PopupText>
          <PopupText size={[12, 20]}>{blinds}</PopupText>
        </>
      ) : (
        <PopupText size={[9.310342993, 16]}>{errorText}</PopupText>
      )}
    </AnimatedView>
  )
}

const WIDE = [303, 316, 317, 320, 321]

function bannerSize(messageId: number) {
  const width = WIDE.includes(messageId) ? 0.909333333 : messageId === 305 ? 0.809333333 : 0.709333333
  return {
    // Between the board's cards and the seats, which are read while a hand runs.
    top: StaticKey.IS_DESKTOP_BROWSER ? '51%' : StaticKey.IS_LANDSCAPE ? '40%' : '48%',
    width: ResponsiveWidth(0.5, width),
    minHeight: ResponsiveHeight(0.17, 0.08, 0.09),
  } as const
}

const { secondary_bg, border_color } = ColorPalettesProvider.popups

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: border_color,
    backgroundColor: secondary_bg,
    pointerEvents: 'none',
  },
})
