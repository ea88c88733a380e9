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

/**
 * Fetches a configuration file of the operator, bypassing all caches. Throws if that fails, or if the response is a web
 * page, for example because the domain is blocked or has expired.
 */
export async function fetchConfigFile(url: string): Promise<unknown> {
  const early = page.earlyConfigRequest
  page.earlyConfigRequest = null
  const { data } = await (early?.url === url ? early.response.catch(() => sendRequest(url)) : sendRequest(url))
  // Some servers send the configuration as text.
  return typeof data === 'string' ? JSON.parse(data) : data
}
