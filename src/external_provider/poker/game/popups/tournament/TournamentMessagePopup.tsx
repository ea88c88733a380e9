import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { POPUPS } from '#poker/customer_build_config/images/POPUPS'
import { TournamentNoticeId } from '#poker/services/protocol/tournamentCodes'
import { createAnimation } from '../../createAnimation'
import { PopupText } from '../PopupText'
import { TournamentMessageStyles } from './TournamentMessageStyles'

type TournamentMessagePopupProps = {
  /** A new object restarts the timer, even if the text is the same. */
  message: {
    messageId?: number
    message: string | number
    /** The blinds of a new level. */
    blinds?: string
  }
  /** `false` closes the banner. */
  showPopup: boolean
  autoClosePopup: boolean
  autoPopupCloseDelay: number
  /** Called when the banner has disappeared. */
  onPressshowCloseButton: () => void
}

const WIDE_BANNER_IDS: number[] = [TournamentNoticeId.BLINDS_UP, 316, 317, 320, 321]
const SCALE_MS = 300
const DEFAULT_DELAY_MS = 1000

/** A banner for tournament messages. */
export function TournamentMessagePopup(props: TournamentMessagePopupProps) {
  const { message, showPopup, autoClosePopup, autoPopupCloseDelay } = props
  const { messageId = 0, blinds } = message
  const [scale] = useState(() => new Animated.Value(0))
  const onClosed = useEffectEvent(props.onPressshowCloseButton)
  useEffect(() => {
    const close = () => createAnimation(scale, 0, SCALE_MS).start(({ finished }) => finished && onClosed())
    if (showPopup) createAnimation(scale, 1, SCALE_MS).start()
    else close()
    const timer = showPopup && autoClosePopup ? setTimeout(close, autoPopupCloseDelay || DEFAULT_DELAY_MS) : undefined
    return () => clearTimeout(timer)
  }, [scale, showPopup, autoClosePopup, autoPopupCloseDelay, message])
  useEffect(() => () => scale.stopAnimation(), [scale])

  return (
    <View style={getLayoutStyle(TournamentMessageStyles, 'area')}>
      <AnimatedView
        role="status"
        style={[
          getLayoutStyle(TournamentMessageStyles, 'banner'),
          WIDE_BANNER_IDS.includes(messageId) && getLayoutStyle(TournamentMessageStyles, 'banner_wide'),
          messageId === TournamentNoticeId.LONG_BREAK && getLayoutStyle(TournamentMessageStyles, 'banner_longBreak'),
          { transform: [{ scale }] },
        ]}
      >
        {messageId === TournamentNoticeId.BLINDS_UP ? (
          <View style={getLayoutStyle(TournamentMessageStyles, 'blinds')}>
            <View style={getLayoutStyle(TournamentMessageStyles, 'blindsUp')}>
              <CustomImageRender
                defaultImage={POPUPS.upArrow}
                style={getLayoutStyle(TournamentMessageStyles, 'arrow')}
              />
              <PopupText isBold colour="money" size={{ p: 11.3, l: 22 }}>
                Blinds Up
              </PopupText>
            </View>
            <PopupText size={{ p: 12, l: 20 }}>{blinds}</PopupText>
          </View>
        ) : (
          <PopupText size={{ p: 9.310342993, l: 16 }}>{message.message}</PopupText>
        )}
      </AnimatedView>
    </View>
  )
}
