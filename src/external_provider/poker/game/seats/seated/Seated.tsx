import { StyleSheet, View } from 'react-native'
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

/** A player at the table. Later parts lie above earlier ones: the rings go behind the name plate. */
export function Seated({ seats, onPress, ...seat }: SeatedProps) {
  return (
    <View style={styles.seat}>
      <SeatedAvatar {...seat} onPress={onPress} />
      <PlayerTimerComponent {...seat} />
      <Winning {...seat} />
      <PlayerDetailsBalanceInfo {...seat} onPress={onPress} />
      <ActionStatus {...seat} />
      <BlindInfo {...seat} seats={seats} />
      <WinningMoveAmount {...seat} />
      <PatchInfo {...seat} />
      <WinnerHandstrength {...seat} />
      <BountyAmount {...seat} />
    </View>
  )
}

const styles = StyleSheet.create({
  seat: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
