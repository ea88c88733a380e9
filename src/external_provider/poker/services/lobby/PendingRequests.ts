import type { Reply } from '#poker/services/protocol/envelope'

const LONGEST_WAIT = 15_000

/** Why a request has no answer. */
export const LOST = 'connection lost'
const LATE = 'no answer'

/** Requests that somebody waits for. Each one ends: with its answer, after a while, or with the connection. */
export class PendingRequests {
  private drops = new Set<() => void>()

  /** An answer that comes after the end changes nothing. */
  wait(answer: Promise<Reply>): Promise<Reply> {
    return new Promise((settle) => {
      const end = (reply: Reply) => {
        clearTimeout(timer)
        this.drops.delete(drop)
        settle(reply)
      }
      const drop = () => end({ err: LOST, data: {} })
      const timer = setTimeout(() => end({ err: LATE, data: {} }), LONGEST_WAIT)
      this.drops.add(drop)
      void answer.then(end)
    })
  }

  dropAll() {
    for (const drop of this.drops) drop()
  }
}
