import type { Reply } from '#poker/services/protocol/envelope'
import { hasSnapshot } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { RandomInt } from '#server/engine/deck'

type MessageHeader = { action: string; playGroupId?: number }
type Push = Pick<Reply, 'data'>

/** Messages about the bets, turns and cards of one hand. They can arrive late or in the wrong order. */
const HAND_MESSAGES = new Set(['UserButtonActionResponse', 'TimeRemainResponse', 'RoundResponse', 'FlipCardResponse'])
/** Messages that reset the whole table. */
const RESET_MESSAGES = new Set(['InitResponse', 'StartGameResponse', 'SpectatorResponse'])
/** Messages that add chips to a player's stack. They can arrive even while the winner is shown. */
const BUY_IN_MESSAGES = new Set(['JoinTableResponse', 'UserJoinActionResponse'])
/**
 * Fields that damaged messages keep. Without its code (`header` or `errorCode`), a refusal would count as a success.
 */
const KEPT_FIELDS = new Set(['action', 'header', 'errorCode'])
const MAX_EARLIER_MESSAGES = 200

const getMessage = ({ data }: Push) => (data as { classObj?: MessageHeader } | undefined)?.classObj

/** Delays, repeats, reorders and corrupts messages on their way from a table's connection to its session. */
export class FaultInjector {
  /**
   * Whether all messages of the current hand have arrived intact and in order so far. Repeated messages and messages of
   * earlier hands don't count as faults, because the client must ignore them.
   */
  isHandClean = false
  private readonly earlierMessages: MessageHeader[] = []
  private heldBackPush?: Push
  private lastDeal?: MessageHeader
  private readonly deliver: (push: Push) => void

  constructor(
    private readonly table: GameDataService,
    private readonly randomInt: RandomInt,
    reportFailure: (failure: string) => void,
  ) {
    this.deliver = table.responseAccumulator
    table.responseAccumulator = this.handlePush
    const { refresh } = table
    table.refresh = () => {
      if (this.isHandClean) reportFailure('a message could not be applied')
      refresh()
    }
  }

  private handlePush = (push: Push) => {
    const { deliver, randomInt } = this
    const message = getMessage(push)
    // Never damage this message, because the session creates it itself instead of receiving it.
    if (message?.action === 'QuitTableResponse') return deliver(push)
    const fault = randomInt(200)
    const isInHand = HAND_MESSAGES.has(message?.action ?? '')
    if (isInHand || message?.action === 'WinnerResponse') {
      this.earlierMessages.push(structuredClone(message!))
      if (this.earlierMessages.length > MAX_EARLIER_MESSAGES) this.earlierMessages.shift()
    }
    if (isInHand && fault === 0 && !this.heldBackPush) {
      this.isHandClean = false
      return void (this.heldBackPush = push)
    }
    if (fault >= 1 && fault < 5) {
      this.isHandClean = false
      deliver(this.createDamagedCopy(push))
    }
    if (fault >= 5 && fault < 25) this.deliverEarlierMessage()
    if (RESET_MESSAGES.has(message?.action ?? '')) this.isHandClean = true
    // Forget the earlier messages. They contain the stack before the buy-in, which no server would send again.
    if (BUY_IN_MESSAGES.has(message?.action ?? '')) this.earlierMessages.length = 0
    deliver(push)
    if (fault >= 25 && fault < 45) deliver(structuredClone(push))
    if (message?.action === 'StartGameResponse' || message?.action === 'SpectatorResponse') this.lastDeal = message
    else if (isInHand && fault >= 45 && fault < 65) this.repeatDeal()
    // Drop a message that was held back on the previous connection, because it would never arrive on a new one.
    if (message?.action === 'InitResponse') this.heldBackPush = undefined
    const { heldBackPush } = this
    if (!heldBackPush) return
    this.heldBackPush = undefined
    this.isHandClean = false
    deliver(heldBackPush)
  }

  /** Returns a copy of the message with random damage, as a faulty server could send it. */
  private createDamagedCopy(push: Push) {
    const { randomInt } = this
    const text = JSON.stringify(push.data ?? '')
    const fields = Object.entries(getMessage(push) ?? {}).filter(([name]) => KEPT_FIELDS.has(name) || randomInt(2))
    const invalidPayloads = [
      text.slice(0, randomInt(text.length)),
      { classObj: null },
      [],
      { classObj: { action: 'constructor' } },
    ]
    return {
      data: randomInt(2)
        ? { classObj: Object.fromEntries(fields) }
        : invalidPayloads[randomInt(invalidPayloads.length)],
    }
  }

  /** Repeats the message that started the current hand, as some servers do. */
  private repeatDeal() {
    const { lastDeal, table } = this
    if (lastDeal?.playGroupId === table.boardModel.boardInfo.playGroupId) this.deliver({ data: { classObj: lastDeal } })
  }

  /** Delivers a message of a finished hand again, either right after the pots were paid or during the next hand. */
  private deliverEarlierMessage() {
    const { boardInfo, paidHand } = this.table.boardModel
    const currentHand = boardInfo.playGroupId
    const finishedHandMessages = this.earlierMessages.filter(({ playGroupId }) =>
      // Compare with 0, because some servers send numbers as text, and "0" is truthy.
      currentHand > 0 ? playGroupId !== currentHand : playGroupId === paidHand,
    )
    const message = finishedHandMessages[this.randomInt(finishedHandMessages.length || 1)]
    if (message && hasSnapshot(this.table.boardModel)) this.deliver({ data: { classObj: message } })
  }
}

/**
 * "ShowCardRequest" is left out. Only its response tells the client which cards are shown, and `sendInvalidRequest`
 * ignores responses.
 */
const REQUEST_TYPES = [
  'ReservedRequest',
  'JoinTableRequest',
  'RaiseRequest',
  'AdvancedCheckUpdateAction',
  'TopupRequest',
  'WaitingListRequest',
  'ChatManageRequest',
  'ThrowObjectRequest',
  'HandHistoryRequest',
  'ThemeEngineRequest',
  'PlayerNotesRequest',
  '__proto__',
  'constructor',
]
const REQUEST_FIELDS = [
  'tableIndex',
  'reserve',
  'tempBalance',
  'betAmount',
  'checkKey',
  'topupAmount',
  'userId',
  'handIndex',
]
const INVALID_VALUES = [null, -1, 0.001, 1e308, 'x'.repeat(5000), {}, [], '-5', true]

/** Sends a random, mostly invalid request to the server, and ignores the response. */
export function sendInvalidRequest({ connectionManager }: GameDataService, randomInt: RandomInt) {
  const classObj = Object.fromEntries(
    REQUEST_FIELDS.map((name) => [name, INVALID_VALUES[randomInt(INVALID_VALUES.length)]]),
  )
  const invalidRequests = [undefined, null, 'InitRequest', { type: 7 }, { type: 'CallRequest' }]
  const request = randomInt(4)
    ? { type: REQUEST_TYPES[randomInt(REQUEST_TYPES.length)], classObj }
    : invalidRequests[randomInt(invalidRequests.length)]
  connectionManager.socketIOService.socket?.emit('request', request)
}
