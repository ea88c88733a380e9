import { CustomImageRender } from '#poker/core/CustomImageRender'
import dealerButton from '#poker/customer_build_config/assets/images/game/portrait/dealer_icon.png'
import { tableLayout } from '../../layout/layouts'
import type { SeatProps } from '../SeatProps'
import { seatStyle } from '../seatStyles'
import { SeatLabel } from './SeatLabel'

/** The dealer's button and the sign of a blind. */
export function BlindInfo({ player, seatIndex, seats }: SeatProps & { seats: number }) {
  const { isDealer, isBigBlind, isSmallBlind, isLoggedInUser: isOwn } = player.seatModel
  return (
    <>
      {isDealer && (
        <CustomImageRender
          defaultImage={dealerButton}
          style={[seatStyle(isOwn, 'dealerInfo'), !isOwn && tableLayout().dealerButton(seats, seatIndex)]}
        />
      )}
      {(isBigBlind || isSmallBlind) && (
        <SeatLabel
          isOwn={isOwn}
          text={isSmallBlind ? 'SB' : 'BB'}
          colour={isBigBlind ? 'bb_blind' : 'sb_blind'}
          isBlind
        />
      )}
    </>
  )
}
