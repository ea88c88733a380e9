import { withTimeLimit } from '#shared/withTimeLimit'

type Attempt<Answer> = {
  /** Never rejects; nothing is no answer. */
  ask: () => Promise<Answer | undefined>
  /** Milliseconds before the next one. */
  pause: number
}

/**
 * Makes one attempt after the other until there is an answer. Each has so many milliseconds, but on a slow line its answer
 * may come while others are tried: it counts as well.
 */
export async function firstAnswer<Answer>(attempts: Attempt<Answer>[], within: number): Promise<Answer | undefined> {
  let take: (answer: Answer) => void
  let answer: Answer | undefined
  const answered = new Promise<void>((done) => {
    take = (first) => {
      answer ??= first
      done()
    }
  })
  const wait = (milliseconds: number, end: Promise<unknown> = answered) =>
    withTimeLimit(Promise.race([answered, end]), milliseconds).catch(() => {}) // the time is up
  for (const { ask, pause } of attempts) {
    await wait(
      within,
      ask().then((found) => found && take(found)),
    )
    if (!answer && pause) await wait(pause)
    if (answer) break
  }
  return answer
}
