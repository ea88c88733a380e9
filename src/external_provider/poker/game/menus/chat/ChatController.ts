import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ViewState } from '#shared/ViewState'
import type { ChatHistoryModel, ChatMessageModel } from '#poker/services/table/board/chatModels'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { LONGEST_WAIT } from '#poker/services/transport/SocketioManager'
import { hear } from '#shared/EventEmitter'

/** What a moderator can do about a line, by the server's numbers. */
export const ModeratorAct = { WARN: 1, DELETE: 2, MUTE: 3 } as const
export type ModeratorAct = (typeof ModeratorAct)[keyof typeof ModeratorAct]

type Question = { line: ChatMessageModel; act: ModeratorAct; btnName: string; reason?: string }

type ChatView = {
  /** Oldest first; nothing while the history is under way. */
  lines?: ChatMessageModel[]
  isMute: boolean
  /** The line that the moderator's menu is about, and where the menu lies in the list. */
  menu?: { line: ChatMessageModel; top: number }
  /** The writer to be warned, while the reason is typed. */
  warned?: ChatMessageModel
  /** Asked before anything is done to a player. */
  question?: Question
}

/** The chat of one table. What is said shows up once the server has sent it to everybody. */
export class ChatController {
  readonly view = new ViewState<ChatView>({ isMute: false })

  constructor(
    private table: GameDataService,
    private roomId: number,
  ) {}

  start = () => {
    const { table } = this
    const endEvents = hear(
      table,
      [PokerEventNames.GET_CHAT, this.open],
      [PokerEventNames.CHAT_UPDATE, this.showLines],
      [PokerEventNames.DELETE_RESPONSE, ({ chatHistory }) => this.showLines(chatHistory)],
      [PokerEventNames.MUTE_RESPONSE, ({ isMute }) => this.change({ isMute })],
    )
    const timer = setTimeout(() => {
      if (!this.view.current.lines) this.open(table.boardModel.chatHistoryDetails)
    }, LONGEST_WAIT)
    return () => {
      clearTimeout(timer)
      endEvents()
    }
  }

  private change = (changes: Partial<ChatView>) => this.view.show({ ...this.view.current, ...changes })
  // The session adds to its own list.
  private open = ({ chatHistory, isMute }: ChatHistoryModel) => this.change({ lines: [...chatHistory], isMute })
  private showLines = (lines: ChatMessageModel[]) => {
    if (this.view.current.lines) this.change({ lines: [...lines] })
  }

  say = async (message: string) => {
    if (!this.view.current.isMute) await this.table.sendChatMsg(message, this.roomId)
  }

  openMenu = (line: ChatMessageModel, top: number) => this.change({ menu: { line, top } })
  closeMenu = () => this.change({ menu: undefined })
  closeWarning = () => this.change({ warned: undefined })

  /** A warning needs its reason first. */
  choose = (act: ModeratorAct, btnName: string) => {
    const { menu } = this.view.current
    if (!menu) return
    const { line } = menu
    this.change({
      menu: undefined,
      ...(act === ModeratorAct.WARN ? { warned: line } : { question: { line, act, btnName } }),
    })
  }
  sendWarnRequest = (reason: string) => {
    const { warned } = this.view.current
    if (!warned) return
    this.change({ warned: undefined, question: { line: warned, act: ModeratorAct.WARN, btnName: 'warn', reason } })
  }

  confirm = () => {
    const { question } = this.view.current
    if (question) void this.table.sendSubAdminActions(question.line, question.act, question.reason)
    this.closeQuestion()
  }
  closeQuestion = () => this.change({ question: undefined })
}
