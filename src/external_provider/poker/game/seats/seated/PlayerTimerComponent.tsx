import { memo, useState } from 'react'
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ClosingRing } from '#platform/closingRing'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import OthersTurnAnimation from '#poker/customer_build_config/animations/OthersTurnAnimation.json'
import TurnTimerAnimation from '#poker/customer_build_config/animations/TurnTimerAnimation.json'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { SoundManager, SoundType } from '#poker/services/table/SoundManager'
import type { Clock } from '#poker/services/table/TableEvents'
import { clockOf } from '#poker/services/table/view/seatEvents'
import { responsiveSheet } from '#shared/responsiveSheet'
import { useViewState } from '#shared/useViewState'
import { ViewState } from '#shared/ViewState'
import { useIsInSight } from '#shared/views/sight'
import type { SeatProps } from '../SeatProps'
import { seatFontSize, seatStyle } from '../seatStyles'
import { beginsNow, isRunningOut } from './turnClock'

function runningClock(player: PlayerModel | undefined): Clock | undefined {
  const clock = player && clockOf(player.timerModel)
  return clock && clock.timeCounter > 0 ? clock : undefined
}

/** The seconds of a player's turn, and the ring around him that closes with them. */
export const PlayerTimerComponent = memo(function PlayerTimerComponent({
  table,
  seatIndex,
  player,
  isOwn,
  isFanned,
}: SeatProps & { isFanned: boolean }) {
  const [state] = useState(() => new ViewState(runningClock(player)))
  const clock = useViewState(state)
  // A new ring starts where the turn stands; one under way runs on from where it was.
  const [ring, setRing] = useState(0)
  useEvent(table, `${PokerEventNames.TIMER_UPDATE}_${seatIndex}`, (news) => {
    const sounds = SoundManager.getInstance()
    if (isOwn && isRunningOut(news)) sounds.playSound(SoundType.LAST_MOMENT)
    // The time bank follows its turn without a pause.
    if (beginsNow(news)) setRing((drawn) => drawn + 1)
    const runs = news.timeCounter > 0
    // Every seat hears with each turn that its clock stands still; only the end of the own one ends a sound.
    if (isOwn && state.current && !runs) sounds.stopAllSounds()
    state.show(runs ? news : undefined)
  })
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => {
    state.show(runningClock(players[seatIndex]))
    setRing((drawn) => drawn + 1)
  })
  const isInSight = useIsInSight()
  if (!clock || !isInSight) return null
  return (
    <View style={[seatStyle(isOwn, 'avatar'), styles.above]}>
      <View style={TimerStyle.backdrop} />
      <Text style={[styleOf(TimerStyle, isOwn ? 'ownSeconds' : 'seconds'), !isOwn && isFanned && styles.overFan]}>
        {clock.timeCounter}
      </Text>
      <View style={[styles.ring, styleOf(TimerStyle, isOwn ? 'ownRing' : 'ring')]}>
        <ClosingRing
          key={ring}
          document={isOwn ? TurnTimerAnimation : OthersTurnAnimation}
          total={clock.totalTime}
          left={clock.timeCounter}
        />
      </View>
    </View>
  )
})

const full: ViewStyle = { position: 'absolute', width: '100%', height: '100%' }
const styles = StyleSheet.create({
  above: { zIndex: 4, pointerEvents: 'none' },
  /** Four and more hidden cards lie over the middle of the avatar. */
  overFan: { top: '-26%' },
  ring: full,
})

const TimerStyle = responsiveSheet(() => {
  const seconds: TextStyle = {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: seatFontSize({ p: 12.63546549, l: 18 }),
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
    p_ownSeconds: { ...seconds, fontSize: seatFontSize({ p: 14.63053899, l: 21 }) },
    d_seconds: { ...seconds, fontSize: ResponsiveFontSize(38.82756664) },
    d_ownSeconds: { ...seconds, fontSize: ResponsiveFontSize(38.82756664) },
    p_ring: { transform: [{ scale: 1.45 }] },
    p_ownRing: { transform: [{ scale: 1.4 }] },
    d_ring: { transform: [{ scale: 1.3 }] },
    d_ownRing: { transform: [{ scale: 1.3 }] },
  }
})
