import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import bubble from '#poker/customer_build_config/assets/images/game/chatBackground.png'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getChatBubblePosition, getSeatBox, getSeatFontSize } from '../seatStyles'

export type SeatOverlayProps = { table: GameDataService; seatCount: number; seatIndex: number }

const SHOWN_MS = 2000

/** Shows a player's latest chat message at their seat for two seconds. */
export function ChatBubble({ table, seatCount, seatIndex }: SeatOverlayProps) {
  const [chatMessage, setChatMessage] = useState<ChatMessageModel>()
  useEvent(table, `${PokerEventNames.CHAT_UPDATE}_${seatIndex}`, (latest) =>
    setChatMessage(latest.chatBubble ? { ...latest } : undefined),
  )
  useEffect(() => {
    if (!chatMessage) return
    const end = setTimeout(() => setChatMessage(undefined), SHOWN_MS)
    return () => clearTimeout(end)
  }, [chatMessage])
  if (!chatMessage) return null
  const isOwn = table.boardModel.players[seatIndex]?.seatModel.isLoggedInUser ?? false
  return (
    <View style={[getSeatBox(seatCount, seatIndex, isOwn), { zIndex: 99, pointerEvents: 'none' }]}>
      <View style={getChatBubblePosition(isOwn, seatCount, seatIndex)}>
        <CustomImageRender defaultImage={bubble} resizeMode="stretch" />
        <Text numberOfLines={2} style={ChatBubbleStyle.text}>
          {chatMessage.message || 'Default message'}
        </Text>
      </View>
    </View>
  )
}

const ChatBubbleStyle = createResponsiveSheet(() => ({
  text: {
    width: '80%',
    // Leaves space for the tail of the bubble.
    marginBottom: '8%',
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getSeatFontSize({ p: 6.650244995, l: 11 }),
    color: ColorPalettesProvider.game.text_colors.primary_text,
    textAlign: 'center',
  } as const,
}))
