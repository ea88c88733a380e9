import { useState } from 'react'
import { StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import TimeBankAnimation from '#poker/customer_build_config/animations/TimeBankAnimation.json'
import topUp from '#poker/customer_build_config/assets/images/game/topup.png'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { CustomLottie } from '#shared/views/CustomLottie'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import { scaleSize } from '../../layout/landscapeSizes'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize } from '../seatStyles'

/** The player's time bank and, at cash tables, the top-up button. */
export function TopUpIcon({ table, seatIndex, player, record }: SeatProps & { record: ActiveTableModel }) {
  const [isRunning, setRunning] = useState(player.timerModel.extraTime)
  const [seconds, setSeconds] = useState(player.timerModel.reminingExtraTime)
  const updateSeconds = () => setSeconds(table.boardModel.players[seatIndex]?.timerModel.reminingExtraTime ?? 0)
  useEvent(table, `${PokerEventNames.EXTRA_TIMER}_${seatIndex}`, ({ timeCounter }) => {
    setRunning(timeCounter > 0)
    updateSeconds()
  })
  useEvent(table, PokerEventNames.STOP_EXTRA_TIMER, () => {
    setRunning(false)
    updateSeconds()
  })
  useEvent(table, `${PokerEventNames.UPDATE_SEAT}_${seatIndex}`, updateSeconds)
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => {
    setRunning(players[seatIndex]?.timerModel.extraTime ?? false)
    updateSeconds()
  })
  const hasTopUp = record.lobbyId === StaticKey.LOBBY_CASH_ID
  return (
    <View
      style={[
        getLayoutStyle(OwnIconsStyle, 'row'),
        !hasTopUp && getLayoutStyle(OwnIconsStyle, 'alone'),
        styles.tapThrough,
      ]}
    >
      <View style={getLayoutStyle(OwnIconsStyle, 'icon')}>
        <CustomLottie
          key={String(isRunning)}
          lottieFile={TimeBankAnimation}
          autoplay={false}
          start={isRunning}
          loop
          lottieStyle={styles.timeBank}
        >
          <Text style={OwnIconsStyle.p_seconds}>{seconds}</Text>
        </CustomLottie>
      </View>
      {hasTopUp && <TopUpButton onPress={() => openTopUp(table, record)} />}
    </View>
  )
}

function openTopUp(table: SeatProps['table'], { roomId }: ActiveTableModel) {
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, true, {})
  void table.topupLoadRequest(roomId)
}

function TopUpButton({ onPress }: { onPress: () => void }) {
  const press = usePress(onPress)
  return (
    <AnimatedView style={[getLayoutStyle(OwnIconsStyle, 'icon'), press.pressStyle]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Top up"
        hitSlop={8}
        style={styles.full}
        onPress={press.onPress}
      >
        <CustomImageRender defaultImage={topUp} />
      </Pressable>
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  full: { width: '100%', height: '100%' },
  tapThrough: { pointerEvents: 'box-none' },
  // Enlarges the animation, because it has an empty margin. The clock only uses this margin while it rings.
  timeBank: { width: '100%', height: '100%', transform: [{ scale: 1.35 }] },
})

const OwnIconsStyle = createResponsiveSheet(() => ({
  p_row: {
    position: 'absolute',
    left: '-33.96774%',
    bottom: '14%',
    width: '32.03883%',
    height: '24%',
    flexDirection: 'row',
    justifyContent: 'space-between',
  } satisfies ViewStyle,
  /** Keeps the time bank next to the player's seat, because the deal button may use the other position. */
  p_alone: { justifyContent: 'flex-end' } satisfies ViewStyle,
  l_alone: {},
  l_row: {
    position: 'absolute',
    left: -scaleSize(36),
    bottom: scaleSize(14),
    height: scaleSize(66),
    justifyContent: 'space-between',
  } as const,
  d_row: {
    position: 'absolute',
    left: '-32.484330484%',
    top: '62.142857143%',
    width: '25.641025641%',
    height: '25.641025641%',
    flexDirection: 'row',
    justifyContent: 'space-between',
  } satisfies ViewStyle,
  d_icon: { width: '45.555555556%', height: '100%' } satisfies ViewStyle,
  p_icon: { width: '42%', height: '100%' } satisfies ViewStyle,
  l_icon: { width: scaleSize(30), height: scaleSize(30) },
  p_seconds: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getSeatFontSize({ p: 8, l: 12 }),
    color: ColorPalettesProvider.common.text_colors.text_alert,
  },
}))
