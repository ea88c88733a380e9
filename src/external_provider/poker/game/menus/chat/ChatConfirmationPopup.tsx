import { View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { PopupButton } from '../../popups/PopupButton'
import { PopupSheet } from '../../popups/PopupSheet'
import { PopupText } from '../../popups/PopupText'
import { ExitTableStyle } from '../exit/ExitTableStyle'
import { PopupFrame } from '../../popups/PopupFrame'
import type { ChatController } from './ChatController'

type ChatConfirmationPopupProps = { boardId: string; btnName: string; chat: ChatController }

/** Asks a chat moderator to confirm an action against a player. */
export function ChatConfirmationPopup({ boardId, btnName, chat }: ChatConfirmationPopupProps) {
  const { popup_header, popup_content, button_Text } = StaticKey.LOCALE_DATA
  return (
    <PopupFrame
      boardId={boardId}
      height={{ p: 0.301724138, l: 0.6 }}
      desktopSize={[0.4, 0.33]}
      closePopup={chat.closeConfirmation}
    >
      <PopupSheet title={popup_header.confirmation}>
        <View style={ExitTableStyle.body}>
          <PopupText>{`${popup_content.are_you_sure} ${btnName} ?`}</PopupText>
          <View style={ExitTableStyle.buttons}>
            <PopupButton text={button_Text.cancel} isSecondary onPress={chat.closeConfirmation} />
            <PopupButton text={button_Text.yes} onPress={chat.confirmAction} />
          </View>
        </View>
      </PopupSheet>
    </PopupFrame>
  )
}
