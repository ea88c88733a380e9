export type ChatMessageModel = {
  roomId: number
  userName: string
  userId: number | string
  message: string
  avatar: string
  messageId: number | string
  chatBubble?: boolean
  tableIndex?: number
  createdDate: string
}

export type ChatHistoryModel = {
  userId: number | string
  /** Oldest first. */
  chatHistory: ChatMessageModel[]
  isDelete: boolean
  isMute: boolean
  isWarn: boolean
}
