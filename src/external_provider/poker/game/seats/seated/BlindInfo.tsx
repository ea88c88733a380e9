import { memo } from 'react'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import dealerButton from '#poker/customer_build_config/assets/images/game/portrait/dealer_icon.png'
import type { SeatModel } from '#poker/services/table/board/playerModel'
import { getTableLayout } from '../../layout/layouts'
import type { SeatProps } from '../SeatProps'
import { getSeatPartStyle } from '../seatStyles'
import { SeatLabel } from './SeatLabel'

type BlindInfoProps = Pick<SeatProps, 'seatIndex' | 'isOwn' | 'updateType'> &
  Pick<SeatModel, 'isDealer' | 'isBigBlind' | 'isSmallBlind'> & { seatCount: number }

/** The dealer button and the small or big blind label at a seat. */
export const BlindInfo = memo(function BlindInfo({
  seatCount,
  seatIndex,
  isOwn,
  isDealer,
  isBigBlind,
  isSmallBlind,
}: BlindInfoProps) {
  return (
    <>
      {isDealer && (
        <CustomImageRender
          defaultImage={dealerButton}
          style={[
            getSeatPartStyle(isOwn, 'dealerInfo'),
            !isOwn && getTableLayout().dealerButtonPosition(seatCount, seatIndex),
          ]}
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
})
