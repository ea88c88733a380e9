import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ViewState } from '#shared/ViewState'
import type { ChatHistoryModel, ChatMessageModel } from '#poker/services/table/board/chatModels'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { REQUEST_TIMEOUT_MS } from '#poker/services/transport/SocketioManager'
import { subscribe } from '#shared/EventEmitter'

/** Actions of a chat moderator. The server uses the same numbers. */
export const ModeratorAction = { WARN: 1, DELETE: 2, MUTE: 3 } as const
export type ModeratorAction = (typeof ModeratorAction)[keyof typeof ModeratorAction]

type PendingAction = { message: ChatMessageModel; action: ModeratorAction; btnName: string; reason?: string }

type ChatView = {
  /** Messages, oldest first. `undefined` while the history is loading. */
  messages?: ChatMessageModel[]
  isMute: boolean
  /** The message for which the moderator's menu is open, and the menu's distance from the top of the list in points. */
  menu?: { message: ChatMessageModel; top: number }
  /** The message that the moderator is writing a warning about. */
  warnedMessage?: ChatMessageModel
  /** The action that the moderator has to confirm. */
  pendingAction?: PendingAction
}

/** The chat of a table. The player's own messages appear when the server has broadcast them. */
export class ChatController {
  readonly view = new ViewState<ChatView>({ isMute: false })

  constructor(
    private table: GameDataService,
    private roomId: number,
  ) {}

  start = () => {
    const { table } = this
    const endEvents = subscribe(
      table,
      [PokerEventNames.GET_CHAT, this.showHistory],
      [PokerEventNames.CHAT_UPDATE, this.showMessages],
      [PokerEventNames.DELETE_RESPONSE, ({ chatHistory }) => this.showMessages(chatHistory)],
      [PokerEventNames.MUTE_RESPONSE, ({ isMute }) => this.updateView({ isMute })],
    )
    const timer = setTimeout(() => {
      if (!this.view.current.messages) this.showHistory(table.boardModel.chatHistoryDetails)
    }, REQUEST_TIMEOUT_MS)
    return () => {
      clearTimeout(timer)
      endEvents()
    }
  }

  private updateView = (changes: Partial<ChatView>) => this.view.show({ ...this.view.current, ...changes })
  // Copy the array, because the table's session adds new messages to the original.
  private showHistory = ({ chatHistory, isMute }: ChatHistoryModel) =>
    this.updateView({ messages: [...chatHistory], isMute })
  private showMessages = (messages: ChatMessageModel[]) => {
    if (this.view.current.messages) this.updateView({ messages: [...messages] })
  }

  sendChatMessage = async (message: string) => {
    if (!this.view.current.isMute) await this.table.sendChatMsg(message, this.roomId)
  }

  openMenu = (message: ChatMessageModel, top: number) => this.updateView({ menu: { message, top } })
  closeMenu = () => this.updateView({ menu: undefined })
  closeWarning = () => this.updateView({ warnedMessage: undefined })

  /** Asks the moderator for a reason if the action is a warning, otherwise for confirmation. */
  chooseAction = (action: ModeratorAction, btnName: string) => {
    const { menu } = this.view.current
    if (!menu) return
    const { message } = menu
    this.updateView({
      menu: undefined,
      ...(action === ModeratorAction.WARN
        ? { warnedMessage: message }
        : { pendingAction: { message, action, btnName } }),
    })
  }
  sendWarnRequest = (reason: string) => {
    const { warnedMessage } = this.view.current
    if (!warnedMessage) return
    this.updateView({
      warnedMessage: undefined,
      pendingAction: { message: warnedMessage, action: ModeratorAction.WARN, btnName: 'warn', reason },
    })
  }

  confirmAction = () => {
    const { pendingAction } = this.view.current
    if (pendingAction)
      void this.table.sendSubAdminActions(pendingAction.message, pendingAction.action, pendingAction.reason)
    this.closeConfirmation()
  }
  closeConfirmation = () => this.updateView({ pendingAction: undefined })
}
