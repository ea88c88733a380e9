import { fetchJson } from '#shared/fetchJson'
import { withTimeout } from '#shared/withTimeout'

/** `response` is undefined if the request fails. */
type PrefetchedFile = { url: string; response: Promise<{ data: unknown } | undefined> }
/**
 * The file that `prefetchConfigFile` has requested. Global, because that function runs in a separate script. Null once
 * the app has requested its first file.
 */
const page = globalThis as { prefetchedConfigFile?: PrefetchedFile | null }

const sendRequest = (url: string) =>
  fetchJson(url, {
    headers: { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' },
  })

/** Requests the first configuration file while the app's code is still loading. */
export function prefetchConfigFile(url: string) {
  if (page.prefetchedConfigFile === null) return
  const response = sendRequest(url).catch(() => undefined) // the app requests the file again
  page.prefetchedConfigFile = { url, response }
}

/** How long to wait for the response to an early request, in ms, before sending the request again. */
const EARLY_RESPONSE_WAIT_MS = 1000

/**
 * Returns the response to an early request. Sends the request again if it is slow or has failed, in which case `early`
 * resolves to undefined. If only one of the two requests succeeds, returns its response.
 */
export function retryIfSlow<Data>(early: Promise<Data | undefined>, send: () => Promise<Data>) {
  const response = withTimeout(early, EARLY_RESPONSE_WAIT_MS)
    .catch(() => undefined)
    .then((data) => data ?? send())
  const earlyResponse = early.then((data) => data ?? response)
  return Promise.race([earlyResponse, response.catch(() => earlyResponse)])
}

/**
 * Fetches a configuration file of the operator, bypassing all caches. Throws if that fails, or if the response is a web
 * page, for example because the domain is blocked or has expired.
 */
export async function fetchConfigFile(url: string): Promise<unknown> {
  const prefetched = page.prefetchedConfigFile
  page.prefetchedConfigFile = null
  const send = () => sendRequest(url)
  const { data } = await (prefetched?.url === url ? retryIfSlow(prefetched.response, send) : send())
  // Some servers send the configuration as text.
  return typeof data === 'string' ? JSON.parse(data) : data
}
