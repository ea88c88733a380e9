import { withTimeout } from '#shared/withTimeout'

type Attempt<Data> = {
  /** Never rejects. Returns undefined if there is no usable response. */
  send: () => Promise<Data | undefined>
  /** Pause in ms before the next attempt. */
  pauseMs: number
}

/**
 * Makes one attempt after another until one of them gets a response. Waits up to `attemptTimeoutMs` for each response,
 * then pauses before the next attempt. A late response to an earlier attempt still counts, which helps on slow
 * connections.
 */
export async function getFirstResponse<Data>(
  attempts: Attempt<Data>[],
  attemptTimeoutMs: number,
): Promise<Data | undefined> {
  let accept: (data: Data) => void
  let response: Data | undefined
  const responded = new Promise<void>((resolve) => {
    accept = (data) => {
      response ??= data
      resolve()
    }
  })
  const waitForResponse = (milliseconds: number, attemptEnd: Promise<unknown> = responded) =>
    withTimeout(Promise.race([responded, attemptEnd]), milliseconds).catch(() => {}) // timed out
  for (const { send, pauseMs } of attempts) {
    await waitForResponse(
      attemptTimeoutMs,
      send().then((data) => data && accept(data)),
    )
    if (!response && pauseMs) await waitForResponse(pauseMs)
    if (response) break
  }
  return response
}
