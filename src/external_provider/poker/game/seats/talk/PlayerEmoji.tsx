import { useState } from 'react'
import { View } from 'react-native'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { EMOJIS_ANIMATION } from '#poker/customer_build_config/animations/EMOJIS_ANIMATION'
import { CustomLottie } from '#shared/views/CustomLottie'
import { seatBox } from '../seatStyles'
import type { OverSeatProps } from './ChatBubble'
import { useDocument } from '../../useDocument'

/** The emoji that a player has sent, played once over his seat. */
export function PlayerEmoji({ table, seats, seatIndex }: OverSeatProps) {
  const [emoji, show] = useState<Num>()
  useEvent(table, `${PokerEventNames.SHOW_EMOJI}_${seatIndex}`, ({ smilyId, showEmoji }) =>
    show(showEmoji ? smilyId : undefined),
  )
  if (emoji === undefined) return null
  return (
    <View style={[seatBox(seats, seatIndex), { zIndex: 12, pointerEvents: 'none' }]}>
      <Emoji key={emoji} emoji={emoji} onEnd={() => show(undefined)} />
    </View>
  )
}

function Emoji({ emoji, onEnd }: { emoji: Num; onEnd: () => void }) {
  const document = useDocument(EMOJIS_ANIMATION, emoji)
  return document && <CustomLottie lottieFile={document} restsAt="start" handleLoop={onEnd} />
}
