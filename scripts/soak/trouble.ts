import type { Reply } from '#poker/services/protocol/envelope'
import { isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { Chance } from '#server/engine/deck'

type Message = { action: string; playGroupId?: number }
type Push = Pick<Reply, 'data'>

/** Bets and cards of one hand; these may be late or change places. */
const IN_HAND = new Set(['UserButtonActionResponse', 'TimeRemainResponse', 'RoundResponse', 'FlipCardResponse'])
const KEPT = 200

/** Stands between a table's connection and its session, where it loses patience with good order. */
export function makeTrouble(table: GameDataService, chance: Chance) {
  const take = table.responseAccumulator
  const earlier: Message[] = []
  let held: Push | undefined

  const messageOf = ({ data }: Push) => (data as { classObj?: Message } | undefined)?.classObj
  const inHand = (push: Push) => IN_HAND.has(messageOf(push)?.action ?? '')

  /** The same message as a broken server would send it. */
  function garbage(push: Push) {
    const text = JSON.stringify(push.data ?? '')
    const fields = Object.entries(messageOf(push) ?? {}).filter(([name]) => name === 'action' || chance(2))
    const kinds = [text.slice(0, chance(text.length)), { classObj: null }, [], { classObj: { action: 'constructor' } }]
    return { data: chance(2) ? { classObj: Object.fromEntries(fields) } : kinds[chance(kinds.length)] }
  }

  /** A message of a hand that is over comes while the next one is being played. */
  function late() {
    const message = earlier[chance(earlier.length)]
    const { playGroupId } = table.boardModel.boardInfo
    if (message && isFilled(table.boardModel) && playGroupId && message.playGroupId !== playGroupId)
      take({ data: { classObj: message } })
  }

  table.responseAccumulator = (push) => {
    const kind = chance(100)
    if (inHand(push)) {
      earlier.push(structuredClone(messageOf(push)!))
      if (earlier.length > KEPT) earlier.shift()
      if (kind === 0 && !held) return void (held = push)
    }
    if (kind >= 1 && kind < 5) take(garbage(push))
    if (kind >= 5 && kind < 9) late()
    take(push)
    if (kind >= 9 && kind < 13) take(structuredClone(push))
    // Nothing of a lost connection arrives on the next one.
    if (messageOf(push)?.action === 'InitResponse') held = undefined
    if (held && held !== push) {
      take(held)
      held = undefined
    }
  }
}
