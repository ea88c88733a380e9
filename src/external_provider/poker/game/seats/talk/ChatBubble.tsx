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
import { responsiveSheet } from '#shared/responsiveSheet'
import { chatPlace, seatBox, seatFontSize } from '../seatStyles'

export type OverSeatProps = { table: GameDataService; seats: number; seatIndex: number }

const SHOWN_FOR = 2000

/** What a player has just said. */
export function ChatBubble({ table, seats, seatIndex }: OverSeatProps) {
  const [said, say] = useState<ChatMessageModel>()
  useEvent(table, `${PokerEventNames.CHAT_UPDATE}_${seatIndex}`, (line) =>
    say(line.chatBubble ? { ...line } : undefined),
  )
  useEffect(() => {
    if (!said) return
    const end = setTimeout(() => say(undefined), SHOWN_FOR)
    return () => clearTimeout(end)
  }, [said])
  if (!said) return null
  const isOwn = table.boardModel.players[seatIndex]?.seatModel.isLoggedInUser ?? false
  return (
    <View style={[seatBox(seats, seatIndex, isOwn), { zIndex: 99, pointerEvents: 'none' }]}>
      <View style={chatPlace(isOwn, seats, seatIndex)}>
        <CustomImageRender defaultImage={bubble} resizeMode="stretch" />
        <Text numberOfLines={2} style={ChatBubbleStyle.text}>
          {said.message || 'Default message'}
        </Text>
      </View>
    </View>
  )
}

const ChatBubbleStyle = responsiveSheet(() => ({
  text: {
    width: '80%',
    // The tail of the bubble is below.
    marginBottom: '8%',
    fontFamily: CUSTOM_FONT.regular,
    fontSize: seatFontSize({ p: 6.650244995, l: 11 }),
    color: ColorPalettesProvider.game.text_colors.primary_text,
    textAlign: 'center',
  } as const,
}))
