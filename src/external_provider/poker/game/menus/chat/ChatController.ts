import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ViewState } from '#shared/ViewState'
import type { ChatHistoryModel, ChatMessageModel } from '#poker/services/table/board/chatModels'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { REQUEST_TIMEOUT_MS } from '#poker/services/transport/SocketioManager'
import { subscribe } from '#shared/EventEmitter'

/** Actions of a chat moderator. The server uses the same numbers. */
export const ModeratorAction = { WARN: 1, DELETE: 2, MUTE: 3 } as const
export type ModeratorAction = (typeof ModeratorAction)[keyof typeof ModeratorAction]

type PendingAction = { line: ChatMessageModel; act: ModeratorAction; btnName: string; reason?: string }

type ChatView = {
  /** Messages, oldest first. `undefined` while the history is loading. */
  lines?: ChatMessageModel[]
  isMute: boolean
  /** The message for which the moderator's menu is open, and the menu's distance from the top of the list in points. */
  menu?: { line: ChatMessageModel; top: number }
  /** The message that the moderator is writing a warning about. */
  warned?: ChatMessageModel
  /** The action that the moderator has to confirm. */
  question?: PendingAction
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
      if (!this.view.current.lines) this.showHistory(table.boardModel.chatHistoryDetails)
    }, REQUEST_TIMEOUT_MS)
    return () => {
      clearTimeout(timer)
      endEvents()
    }
  }

  private updateView = (changes: Partial<ChatView>) => this.view.show({ ...this.view.current, ...changes })
  // Copy the array, because the table's session adds new messages to the original.
  private showHistory = ({ chatHistory, isMute }: ChatHistoryModel) =>
    this.updateView({ lines: [...chatHistory], isMute })
  private showMessages = (lines: ChatMessageModel[]) => {
    if (this.view.current.lines) this.updateView({ lines: [...lines] })
  }

  sendChatMessage = async (message: string) => {
    if (!this.view.current.isMute) await this.table.sendChatMsg(message, this.roomId)
  }

  openMenu = (line: ChatMessageModel, top: number) => this.updateView({ menu: { line, top } })
  closeMenu = () => this.updateView({ menu: undefined })
  closeWarning = () => this.updateView({ warned: undefined })

  /** Asks the moderator for a reason if the action is a warning, otherwise for confirmation. */
  chooseAction = (act: ModeratorAction, btnName: string) => {
    const { menu } = this.view.current
    if (!menu) return
    const { line } = menu
    this.updateView({
      menu: undefined,
      ...(act === ModeratorAction.WARN ? { warned: line } : { question: { line, act, btnName } }),
    })
  }
  sendWarnRequest = (reason: string) => {
    const { warned } = this.view.current
    if (!warned) return
    this.updateView({
      warned: undefined,
      question: { line: warned, act: ModeratorAction.WARN, btnName: 'warn', reason },
    })
  }

  confirmAction = () => {
    const { question } = this.view.current
    if (question) void this.table.sendSubAdminActions(question.line, question.act, question.reason)
    this.closeConfirmation()
  }
  closeConfirmation = () => this.updateView({ question: undefined })
}
