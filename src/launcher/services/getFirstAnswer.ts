import { withTimeout } from '#shared/withTimeout'

type Attempt<Answer> = {
  /** Never rejects. Returns undefined if there is no answer. */
  ask: () => Promise<Answer | undefined>
  /** Pause in ms before the next attempt. */
  pause: number
}

/**
 * Makes one attempt after another until one of them returns an answer. Each has up to `timeoutMs` ms before the next one
 * starts, but a late answer still counts, which helps on slow connections.
 */
export async function getFirstAnswer<Answer>(
  attempts: Attempt<Answer>[],
  timeoutMs: number,
): Promise<Answer | undefined> {
  let take: (answer: Answer) => void
  let answer: Answer | undefined
  const answered = new Promise<void>((done) => {
    take = (first) => {
      answer ??= first
      done()
    }
  })
  const wait = (milliseconds: number, end: Promise<unknown> = answered) =>
    withTimeout(Promise.race([answered, end]), milliseconds).catch(() => {}) // timed out
  for (const { ask, pause } of attempts) {
    await wait(
      timeoutMs,
      ask().then((found) => found && take(found)),
    )
    if (!answer && pause) await wait(pause)
    if (answer) break
  }
  return answer
}
