import { fetchJson } from '#shared/fetchJson'

type EarlyRequest = { url: string; response: ReturnType<typeof fetchJson> }
/** The request that `prefetchConfigFile` has sent. Null once the app has requested its first file. */
const page = globalThis as { earlyConfigRequest?: EarlyRequest | null }

const sendRequest = (url: string) =>
  fetchJson(url, {
    headers: { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' },
  })

/** Requests the first configuration file while the app's code is still loading. */
export function prefetchConfigFile(url: string) {
  if (page.earlyConfigRequest === null) return
  const response = sendRequest(url)
  response.catch(() => {}) // the app requests the file again
  page.earlyConfigRequest = { url, response }
}

/** Fetches a configuration file of the operator, bypassing all caches. Throws if that fails. */
export function fetchConfigFile(url: string) {
  const early = page.earlyConfigRequest
  page.earlyConfigRequest = null
  return early?.url === url ? early.response.catch(() => sendRequest(url)) : sendRequest(url)
}
