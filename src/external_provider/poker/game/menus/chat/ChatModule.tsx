import { useEffect, useState } from 'react'
import { ActivityIndicator } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useViewState } from '#shared/useViewState'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Drawer } from '../../popups/Drawer'
import { useWaitingTableSpace } from '../../popups/notices/desktopMessagePosition'
import { ChatConfirmationPopup } from './ChatConfirmationPopup'
import { ChatController } from './ChatController'
import { ChatFooter } from './ChatFooter'
import { ChatModuleStyle } from './ChatModuleStyle'
import { ChatRecyclerComponent } from './ChatRecyclerComponent'
import { WarnPopup } from './WarnPopup'

type ChatModuleProps = { table: GameDataService; roomId: number; playerType: number; closePopup: () => void }

const { popups } = ColorPalettesProvider
const MODERATOR_PLAYER_TYPE = 5

/** The chat drawer of a table, with the messages and the quick replies. */
export function ChatModule({ table, roomId, playerType, closePopup }: ChatModuleProps) {
  const [chat] = useState(() => new ChatController(table, roomId))
  const paddingBottom = useWaitingTableSpace()
  useEffect(() => chat.start(), [chat])
  const { messages, isMute, warnedMessage, pendingAction } = useViewState(chat.view)
  return (
    <>
      <Drawer
        label="Chat"
        slideOffset={StaticKey.IS_DESKTOP_BROWSER ? -300 : 315}
        tint={popups.shadow_bg}
        style={[getLayoutStyle(ChatModuleStyle, 'panel'), { paddingBottom }]}
        onClosed={closePopup}
      >
        {() =>
          messages ? (
            <>
              <ChatRecyclerComponent chat={chat} messages={messages} isAdmin={playerType === MODERATOR_PLAYER_TYPE} />
              <ChatFooter isMute={isMute} sendMessage={chat.sendChatMessage} />
              {warnedMessage && (
                <WarnPopup onOkButtonPress={chat.sendWarnRequest} closeWarningPopUp={chat.closeWarning} />
              )}
            </>
          ) : (
            <ActivityIndicator
              size="large"
              color={popups.text_colors.primary_text}
              style={getLayoutStyle(ChatModuleStyle, 'loader')}
            />
          )
        }
      </Drawer>
      {pendingAction && <ChatConfirmationPopup boardId={table.boardId} btnName={pendingAction.btnName} chat={chat} />}
    </>
  )
}
