import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import { POPUPS } from '#poker/customer_build_config/images/POPUPS'
import { Notice } from '#poker/services/protocol/tournamentCodes'
import { moveTo } from '../../moveTo'
import { PopupText } from '../PopupText'
import { TournamentMessageStyles } from './TournamentMessageStyles'

type TournamentMessagePopupProps = {
  /** Each one has its whole time: another record is another message, also with the same words. */
  message: {
    messageId?: number
    message: string | number
    /** Of a new level. */
    blinds?: string
  }
  /** False takes the banner away. */
  showPopup: boolean
  autoClosePopup: boolean
  autoPopupCloseDelay: number
  /** It has gone. */
  onPressshowCloseButton: () => void
}

const WIDE: number[] = [Notice.BLINDS_UP, 316, 317, 320, 321]
const SCALE_MS = 300
const USUAL_DELAY = 1000

/** The banner for what a tournament tells its tables. */
export function TournamentMessagePopup(props: TournamentMessagePopupProps) {
  const { message, showPopup, autoClosePopup, autoPopupCloseDelay } = props
  const { messageId = 0, blinds } = message
  const [scale] = useState(() => new Animated.Value(0))
  const gone = useEffectEvent(props.onPressshowCloseButton)
  useEffect(() => {
    const leave = () => moveTo(scale, 0, SCALE_MS).start(({ finished }) => finished && gone())
    if (showPopup) moveTo(scale, 1, SCALE_MS).start()
    else leave()
    const timer = showPopup && autoClosePopup ? setTimeout(leave, autoPopupCloseDelay || USUAL_DELAY) : undefined
    return () => clearTimeout(timer)
  }, [scale, showPopup, autoClosePopup, autoPopupCloseDelay, message])
  useEffect(() => () => scale.stopAnimation(), [scale])

  return (
    <View style={styleOf(TournamentMessageStyles, 'area')}>
      <AnimatedView
        role="status"
        style={[
          styleOf(TournamentMessageStyles, 'banner'),
          WIDE.includes(messageId) && styleOf(TournamentMessageStyles, 'banner_wide'),
          messageId === Notice.LONG_BREAK && styleOf(TournamentMessageStyles, 'banner_longBreak'),
          { transform: [{ scale }] },
        ]}
      >
        {messageId === Notice.BLINDS_UP ? (
          <View style={styleOf(TournamentMessageStyles, 'blinds')}>
            <View style={styleOf(TournamentMessageStyles, 'blindsUp')}>
              <CustomImageRender defaultImage={POPUPS.upArrow} style={styleOf(TournamentMessageStyles, 'arrow')} />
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
