import { memo, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { WinningState } from '#poker/core/TableEnums'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import WinnerHighlightAnimation from '#poker/customer_build_config/animations/WinnerHighlightAnimation.json'
import type { WinningModel } from '#poker/services/table/board/playerModel'
import { SoundManager, SoundType } from '#poker/services/table/SoundManager'
import { CustomLottie } from '#shared/views/CustomLottie'
import type { SeatProps } from '../SeatProps'
import { getSeatPartStyle } from '../seatStyles'
import { WinnerDisplay } from './WinnerDisplay'

/** The ring around a winner's avatar. The winner's stack grows when the ring appears. */
export const Winning = memo(function Winning({ table, seatIndex, player, isOwn }: SeatProps) {
  const [display] = useState(
    () =>
      new WinnerDisplay<WinningModel>(0, (won) => {
        table.emit(`${PokerEventNames.PLAYER_SEAT_BALANCE_UPDATE}_${won.seatIndex}`, won)
        // Play no sound if the table is now hidden.
        if (table.gameDomUpdateHandler.isBoardActive) SoundManager.getInstance().playSound(SoundType.WINNING)
      }),
  )
  useEvent(table, `${PokerEventNames.WIN_HIGHLIGHTER}_${seatIndex}`, (winning, state) =>
    display.setResults(state === WinningState.WINNING ? winning : undefined),
  )
  useEvent(table, PokerEventNames.BOARD_UPDATE, display.reset)
  useEffect(() => display.reset, [display])
  const view = useViewState(display.view)
  if (view.kind === 'hidden' || !player.playerCardModel.cards.length) return null
  return (
    <View style={[getSeatPartStyle(isOwn, 'avatar'), styles.above]}>
      <CustomLottie lottieFile={WinnerHighlightAnimation} style={styles.ring} resizeMode="contain" loop />
    </View>
  )
})

const styles = StyleSheet.create({
  above: { zIndex: 4, pointerEvents: 'none' },
  ring: { position: 'absolute', width: '100%', height: '100%', transform: [{ scale: 2 }] },
})
