import { useEffect, useState } from 'react'
import { ActivityIndicator } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useViewState } from '#shared/useViewState'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Drawer } from '../../popups/Drawer'
import { useRoomBelow } from '../../popups/notices/deskPlace'
import { ChatConfirmationPopup } from './ChatConfirmationPopup'
import { ChatController } from './ChatController'
import { ChatFooter } from './ChatFooter'
import { ChatModuleStyle } from './ChatModuleStyle'
import { ChatRecyclerComponent } from './ChatRecyclerComponent'
import { WarnPopup } from './WarnPopup'

type ChatModuleProps = { table: GameDataService; roomId: number; playerType: number; closePopup: () => void }

const { popups } = ColorPalettesProvider
const MODERATOR = 5

/** What is said at one table, and the phrases to answer with. */
export function ChatModule({ table, roomId, playerType, closePopup }: ChatModuleProps) {
  const [chat] = useState(() => new ChatController(table, roomId))
  const paddingBottom = useRoomBelow()
  useEffect(() => chat.start(), [chat])
  const { lines, isMute, warned, question } = useViewState(chat.view)
  return (
    <>
      <Drawer
        label="Chat"
        from={StaticKey.IS_DESKTOP_BROWSER ? -300 : 315}
        tint={popups.shadow_bg}
        style={[styleOf(ChatModuleStyle, 'panel'), { paddingBottom }]}
        closed={closePopup}
      >
        {() =>
          lines ? (
            <>
              <ChatRecyclerComponent chat={chat} lines={lines} isAdmin={playerType === MODERATOR} />
              <ChatFooter isMute={isMute} sendMessage={chat.say} />
              {warned && <WarnPopup onOkButtonPress={chat.sendWarnRequest} closeWarningPopUp={chat.closeWarning} />}
            </>
          ) : (
            <ActivityIndicator
              size="large"
              color={popups.text_colors.primary_text}
              style={styleOf(ChatModuleStyle, 'loader')}
            />
          )
        }
      </Drawer>
      {question && <ChatConfirmationPopup boardId={table.boardId} btnName={question.btnName} chat={chat} />}
    </>
  )
}
