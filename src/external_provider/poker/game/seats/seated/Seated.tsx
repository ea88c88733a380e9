import { StyleSheet, View } from 'react-native'
import { ChipAction, PlayerPatchStatus } from '#poker/core/TableEnums'
import { WinnerHandstrength } from '../winner/WinnerHandstrength'
import { BountyAmount } from '../winner/BountyAmount'
import { Winning } from '../winner/Winning'
import { WinningMoveAmount } from '../winner/WinningMoveAmount'
import type { SeatProps } from '../SeatProps'
import { ActionStatus } from './ActionStatus'
import { BlindInfo } from './BlindInfo'
import { PatchInfo } from './PatchInfo'
import { PlayerDetailsBalanceInfo } from './PlayerDetailsBalanceInfo'
import { PlayerTimerComponent } from './PlayerTimerComponent'
import { SeatedAvatar } from './SeatedAvatar'

type SeatedProps = SeatProps & { seatCount: number; onPress: () => void }

/** A seat with a player. Later components are drawn above earlier ones, so the rings are behind the name. */
export function Seated({ seatCount, onPress, ...seatProps }: SeatedProps) {
  const { player, seatIndex, isOwn, updateType } = seatProps
  const { avatar, seatModel, chipModel, playerCardModel, status } = player
  const { isDealer, isBigBlind, isSmallBlind, isSitOut, isWaitingBB } = seatModel
  const isFolded = chipModel.chipAction === ChipAction.FOLD
  const isDisconnected = status === PlayerPatchStatus.DISCONNECTION
  return (
    <View style={styles.seat}>
      <SeatedAvatar {...seatProps} {...{ avatar, isFolded, isDisconnected, isSitOut, isWaitingBB, onPress }} />
      <PlayerTimerComponent {...seatProps} isFanned={playerCardModel.cards.length > 3} />
      <Winning {...seatProps} />
      <PlayerDetailsBalanceInfo {...seatProps} onPress={onPress} />
      <ActionStatus {...seatProps} />
      <BlindInfo {...{ seatCount, seatIndex, isOwn, isDealer, isBigBlind, isSmallBlind, updateType }} />
      <WinningMoveAmount {...seatProps} />
      <PatchInfo {...seatProps} />
      <WinnerHandstrength {...seatProps} />
      <BountyAmount {...seatProps} />
    </View>
  )
}

const styles = StyleSheet.create({
  seat: { position: 'absolute', width: '100%', height: '100%', zIndex: 0, pointerEvents: 'box-none' },
})
