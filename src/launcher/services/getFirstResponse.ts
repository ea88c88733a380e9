import { withTimeout } from '#shared/withTimeout'

type Attempt<Data> = {
  /** Never rejects. Returns undefined if there is no usable response. */
  send: () => Promise<Data | undefined>
  /** Pause in ms before the next attempt. */
  pauseMs: number
}

/**
 * Makes one attempt after another until one of them gets a response. The next attempt starts after `timeoutMs` at the
 * latest, but a late response to an earlier one still counts, which helps on slow connections.
 */
export async function getFirstResponse<Data>(attempts: Attempt<Data>[], timeoutMs: number): Promise<Data | undefined> {
  let accept: (data: Data) => void
  let response: Data | undefined
  const responded = new Promise<void>((resolve) => {
    accept = (data) => {
      response ??= data
      resolve()
    }
  })
  const wait = (milliseconds: number, end: Promise<unknown> = responded) =>
    withTimeout(Promise.race([responded, end]), milliseconds).catch(() => {}) // timed out
  for (const { send, pauseMs } of attempts) {
    await wait(
      timeoutMs,
      send().then((data) => data && accept(data)),
    )
    if (!response && pauseMs) await wait(pauseMs)
    if (response) break
  }
  return response
}
