import type { Reply } from '#poker/services/protocol/envelope'
import { isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { Chance } from '#server/engine/deck'

type Message = { action: string; playGroupId?: number }
type Push = Pick<Reply, 'data'>

/** Bets and cards of one hand; these may be late or change places. */
const IN_HAND = new Set(['UserButtonActionResponse', 'TimeRemainResponse', 'RoundResponse', 'FlipCardResponse'])
/** With these the table begins anew. */
const FRESH_START = new Set(['InitResponse', 'StartGameResponse', 'SpectatorResponse'])
/** With these chips come to the table, also while the winner is shown. */
const BUY_INS = new Set(['JoinTableResponse', 'UserJoinActionResponse'])
const KEPT = 200

const messageOf = ({ data }: Push) => (data as { classObj?: Message } | undefined)?.classObj

/** Stands between a table's connection and its session, where it loses patience with good order. */
export class Trouble {
  /** Nothing false has been said in this hand. Messages that come late or twice do no harm. */
  isHandClean = false
  private readonly earlier: Message[] = []
  private held?: Push
  private deal?: Message
  private readonly take: (push: Push) => void

  constructor(
    private readonly table: GameDataService,
    private readonly chance: Chance,
    fail: (what: string) => void,
  ) {
    this.take = table.responseAccumulator
    table.responseAccumulator = this.pass
    const { refresh } = table
    table.refresh = () => {
      if (this.isHandClean) fail('a message could not be applied')
      refresh()
    }
  }

  private pass = (push: Push) => {
    const { take, chance } = this
    const message = messageOf(push)
    // The session's own word, not the server's.
    if (message?.action === 'QuitTableResponse') return take(push)
    const kind = chance(200)
    const isInHand = IN_HAND.has(message?.action ?? '')
    if (isInHand || message?.action === 'WinnerResponse') {
      this.earlier.push(structuredClone(message!))
      if (this.earlier.length > KEPT) this.earlier.shift()
    }
    if (isInHand && kind === 0 && !this.held) {
      this.isHandClean = false
      return void (this.held = push)
    }
    if (kind >= 1 && kind < 5) {
      this.isHandClean = false
      take(this.garbage(push))
    }
    if (kind >= 5 && kind < 25) this.late()
    if (FRESH_START.has(message?.action ?? '')) this.isHandClean = true
    // Nobody tells the stacks of a hand again once more chips have been bought.
    if (BUY_INS.has(message?.action ?? '')) this.earlier.length = 0
    take(push)
    if (kind >= 25 && kind < 45) take(structuredClone(push))
    if (message?.action === 'StartGameResponse' || message?.action === 'SpectatorResponse') this.deal = message
    else if (isInHand && kind >= 45 && kind < 65) this.dealAgain()
    // Nothing of a lost connection arrives on the next one.
    if (message?.action === 'InitResponse') this.held = undefined
    const { held } = this
    if (!held) return
    this.held = undefined
    this.isHandClean = false
    take(held)
  }

  /** The same message as a broken server would send it. */
  private garbage(push: Push) {
    const { chance } = this
    const text = JSON.stringify(push.data ?? '')
    const fields = Object.entries(messageOf(push) ?? {}).filter(([name]) => name === 'action' || chance(2))
    const kinds = [text.slice(0, chance(text.length)), { classObj: null }, [], { classObj: { action: 'constructor' } }]
    return { data: chance(2) ? { classObj: Object.fromEntries(fields) } : kinds[chance(kinds.length)] }
  }

  /** Some servers tell how the running hand has begun once more. */
  private dealAgain() {
    const { deal, table } = this
    if (deal?.playGroupId === table.boardModel.boardInfo.playGroupId) this.take({ data: { classObj: deal } })
  }

  /** A message of a hand that is over comes once its pots are paid, or while the next one is being played. */
  private late() {
    const { boardInfo, paidHand } = this.table.boardModel
    const hand = boardInfo.playGroupId
    const over = this.earlier.filter(({ playGroupId }) => (hand ? playGroupId !== hand : playGroupId === paidHand))
    const message = over[this.chance(over.length || 1)]
    if (message && isFilled(this.table.boardModel)) this.take({ data: { classObj: message } })
  }
}

const TYPES = [
  'ReservedRequest',
  'JoinTableRequest',
  'RaiseRequest',
  'AdvancedCheckUpdateAction',
  'TopupRequest',
  'WaitingListRequest',
  'ChatManageRequest',
  'ThrowObjectRequest',
  'ShowCardRequest',
  'HandHistoryRequest',
  'ThemeEngineRequest',
  'PlayerNotesRequest',
  '__proto__',
  'constructor',
]
const FIELDS = ['tableIndex', 'reserve', 'tempBalance', 'betAmount', 'checkKey', 'topupAmount', 'userId', 'handIndex']
const VALUES = [null, -1, 0.001, 1e308, 'x'.repeat(5000), {}, [], '-5', true]

/** A client that has lost its mind asks the table for something. */
export function askNonsense({ connectionManager }: GameDataService, chance: Chance) {
  const classObj = Object.fromEntries(FIELDS.map((name) => [name, VALUES[chance(VALUES.length)]]))
  const nonsense = [undefined, null, 'InitRequest', { type: 7 }, { type: 'CallRequest' }]
  const request = chance(4) ? { type: TYPES[chance(TYPES.length)], classObj } : nonsense[chance(nonsense.length)]
  connectionManager.socketIOService.socket?.emit('request', request)
}
