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

type SeatedProps = SeatProps & { seats: number; onPress: () => void }

/** A seat with a player. Later components are drawn above earlier ones, so the rings are behind the name. */
export function Seated({ seats, onPress, ...seat }: SeatedProps) {
  const { player, seatIndex, isOwn, updateType } = seat
  const { avatar, seatModel, chipModel, playerCardModel, status } = player
  const { isDealer, isBigBlind, isSmallBlind, isSitOut, isWaitingBB } = seatModel
  const isFolded = chipModel.chipAction === ChipAction.FOLD
  const isDisconnected = status === PlayerPatchStatus.DISCONNECTION
  return (
    <View style={styles.seat}>
      <SeatedAvatar {...seat} {...{ avatar, isFolded, isDisconnected, isSitOut, isWaitingBB, onPress }} />
      <PlayerTimerComponent {...seat} isFanned={playerCardModel.cards.length > 3} />
      <Winning {...seat} />
      <PlayerDetailsBalanceInfo {...seat} onPress={onPress} />
      <ActionStatus {...seat} />
      <BlindInfo {...{ seats, seatIndex, isOwn, isDealer, isBigBlind, isSmallBlind, updateType }} />
      <WinningMoveAmount {...seat} />
      <PatchInfo {...seat} />
      <WinnerHandstrength {...seat} />
      <BountyAmount {...seat} />
    </View>
  )
}

const styles = StyleSheet.create({
  seat: { position: 'absolute', width: '100%', height: '100%', zIndex: 0, pointerEvents: 'box-none' },
})
