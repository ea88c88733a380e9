import { memo, useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ChipAction } from '#poker/core/TableEnums'
import { useEvent } from '#shared/useEvent'
import type { SeatProps } from '../SeatProps'
import { type LabelColour, SeatLabel } from './SeatLabel'
import { hasJustStarted } from './turnClock'

const LABELS: Partial<Record<ChipAction, [text: string, colour: LabelColour]>> = {
  [ChipAction.FOLD]: ['Fold', 'fold'],
  [ChipAction.CALL]: ['Call', 'call'],
  [ChipAction.RAISE]: ['Raise', 'raise'],
  [ChipAction.CHECK]: ['Check', 'check'],
  [ChipAction.ALLIN]: ['Allin', 'all_in'],
  [ChipAction.BET]: ['Bet', 'raise'],
}

/** The label with a player's last action. */
export const ActionStatus = memo(function ActionStatus({ table, seatIndex, player, isOwn }: SeatProps) {
  const [action, show] = useState(player.chipModel.chipAction)
  useEvent(table, `${PokerEventNames.PLAYER_ACTION_STATUS}_${seatIndex}`, ({ chipAction }) => show(chipAction))
  useEvent(table, `${PokerEventNames.TIMER_UPDATE}_${seatIndex}`, (clock) => {
    if (hasJustStarted(clock)) show(ChipAction.NONE)
  })
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) =>
    show(players[seatIndex]?.chipModel.chipAction ?? ChipAction.NONE),
  )
  const label = LABELS[action]
  return label ? <SeatLabel isOwn={isOwn} text={label[0]} colour={label[1]} /> : null
})
