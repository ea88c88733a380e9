import { memo, useState } from 'react'
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ClosingRing } from '#platform/closingRing'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import OthersTurnAnimation from '#poker/customer_build_config/animations/OthersTurnAnimation.json'
import TurnTimerAnimation from '#poker/customer_build_config/animations/TurnTimerAnimation.json'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { SoundManager, SoundType } from '#poker/services/table/SoundManager'
import type { SeatCountdown } from '#poker/services/table/TableEvents'
import { getSeatCountdown } from '#poker/services/table/view/seatEvents'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useViewState } from '#shared/useViewState'
import { ViewState } from '#shared/ViewState'
import { useIsVisible } from '#shared/views/visibility'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'
import { hasJustStarted, isRunningOut } from './turnClock'

function getRunningCountdown(player: PlayerModel | undefined): SeatCountdown | undefined {
  const runningCountdown = player && getSeatCountdown(player.timerModel)
  return runningCountdown && runningCountdown.timeCounter > 0 ? runningCountdown : undefined
}

/** The seconds left in a player's turn, inside a ring that gradually disappears. */
export const PlayerTimerComponent = memo(function PlayerTimerComponent({
  table,
  seatIndex,
  player,
  isOwn,
  isFanned,
}: SeatProps & { isFanned: boolean }) {
  const [state] = useState(() => new ViewState(getRunningCountdown(player)))
  const runningCountdown = useViewState(state)
  // A new key restarts the ring at the current time. With the same key it continues smoothly.
  const [ring, setRing] = useState(0)
  useEvent(table, `${PokerEventNames.TIMER_UPDATE}_${seatIndex}`, (countdown) => {
    const sounds = SoundManager.getInstance()
    // During a rebuy offer, the events of the other players' turns repeat the same second.
    const isNewSecond = countdown.timeCounter !== state.current?.timeCounter
    if (isOwn && isNewSecond && isRunningOut(countdown)) sounds.playSound(SoundType.LAST_MOMENT)
    // Also restart the ring when the time bank starts, right after the turn.
    if (hasJustStarted(countdown)) setRing((key) => key + 1)
    const isRunning = countdown.timeCounter > 0
    // Each new turn stops the timers of all seats, but only the end of the signed-in player's turn stops the sounds.
    if (isOwn && state.current && !isRunning) sounds.stopAllSounds()
    state.show(isRunning ? countdown : undefined)
  })
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => {
    state.show(getRunningCountdown(players[seatIndex]))
    setRing((key) => key + 1)
  })
  const isVisible = useIsVisible()
  if (!runningCountdown || !isVisible) return null
  return (
    <View style={[getSeatPartStyle(isOwn, 'avatar'), styles.above]}>
      <View style={TimerStyle.backdrop} />
      <Text
        style={[getLayoutStyle(TimerStyle, isOwn ? 'ownSeconds' : 'seconds'), !isOwn && isFanned && styles.overFan]}
      >
        {runningCountdown.timeCounter}
      </Text>
      <View style={[styles.ring, getLayoutStyle(TimerStyle, isOwn ? 'ownRing' : 'ring')]}>
        <ClosingRing
          key={ring}
          document={isOwn ? TurnTimerAnimation : OthersTurnAnimation}
          totalSeconds={runningCountdown.totalTime}
          secondsLeft={runningCountdown.timeCounter}
        />
      </View>
    </View>
  )
})

const full: ViewStyle = { position: 'absolute', width: '100%', height: '100%' }
const styles = StyleSheet.create({
  above: { zIndex: 4, pointerEvents: 'none' },
  /** Moves the seconds up, because four or more face-down cards cover the centre of the avatar. */
  overFan: { top: '-26%' },
  ring: full,
})

const TimerStyle = createResponsiveSheet(() => {
  const seconds: TextStyle = {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getSeatFontSize({ p: 12.63546549, l: 18 }),
    color: ColorPalettesProvider.common.text_colors.primary_text,
  }
  return {
    backdrop: {
      position: 'absolute',
      height: '100%',
      aspectRatio: 1,
      borderRadius: 999,
      backgroundColor: ColorPalettesProvider.common.opacity_bg,
    } as const,
    p_seconds: seconds,
    p_ownSeconds: { ...seconds, fontSize: getSeatFontSize({ p: 14.63053899, l: 21 }) },
    d_seconds: { ...seconds, fontSize: ResponsiveFontSize(38.82756664) },
    d_ownSeconds: { ...seconds, fontSize: ResponsiveFontSize(38.82756664) },
    p_ring: { transform: [{ scale: 1.45 }] },
    p_ownRing: { transform: [{ scale: 1.4 }] },
    d_ring: { transform: [{ scale: 1.3 }] },
    d_ownRing: { transform: [{ scale: 1.3 }] },
  }
})
