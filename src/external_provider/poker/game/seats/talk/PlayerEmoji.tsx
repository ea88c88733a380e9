import { useState } from 'react'
import { View } from 'react-native'
import type { NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { EMOJIS_ANIMATION } from '#poker/customer_build_config/animations/EMOJIS_ANIMATION'
import { CustomLottie } from '#shared/views/CustomLottie'
import { getSeatBox } from '../seatStyles'
import type { SeatOverlayProps } from './ChatBubble'
import { useAnimationDocument } from '../../useAnimationDocument'

/** Plays an emoji once at the seat of the player who sent it. */
export function PlayerEmoji({ table, seatCount, seatIndex }: SeatOverlayProps) {
  const [emoji, show] = useState<NumberLike>()
  useEvent(table, `${PokerEventNames.SHOW_EMOJI}_${seatIndex}`, ({ smilyId, showEmoji }) =>
    show(showEmoji ? (smilyId ?? 0) : undefined),
  )
  if (emoji === undefined) return null
  return (
    <View style={[getSeatBox(seatCount, seatIndex), { zIndex: 12, pointerEvents: 'none' }]}>
      <Emoji key={emoji} emoji={emoji} onEnd={() => show(undefined)} />
    </View>
  )
}

function Emoji({ emoji, onEnd }: { emoji: NumberLike; onEnd: () => void }) {
  const document = useAnimationDocument(EMOJIS_ANIMATION, emoji)
  return document && <CustomLottie lottieFile={document} restsAt="start" handleLoop={onEnd} />
}
