import { fetchJson } from '#shared/fetchJson'

type PrefetchedFile = { url: string; response: ReturnType<typeof fetchJson> }
/**
 * The file that `prefetchConfigFile` has requested. Global, because that function runs in another script than the app.
 * Null once the app has requested its first file.
 */
const page = globalThis as { prefetchedConfigFile?: PrefetchedFile | null }

const sendRequest = (url: string) =>
  fetchJson(url, {
    headers: { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' },
  })

/** Requests the first configuration file while the app's code is still loading. */
export function prefetchConfigFile(url: string) {
  if (page.prefetchedConfigFile === null) return
  const response = sendRequest(url)
  response.catch(() => {}) // the app requests the file again
  page.prefetchedConfigFile = { url, response }
}

/**
 * Fetches a configuration file of the operator, bypassing all caches. Throws if that fails, or if the response is a web
 * page, for example because the domain is blocked or has expired.
 */
export async function fetchConfigFile(url: string): Promise<unknown> {
  const prefetched = page.prefetchedConfigFile
  page.prefetchedConfigFile = null
  const response = prefetched?.url === url ? prefetched.response.catch(() => sendRequest(url)) : sendRequest(url)
  const { data } = await response
  // Some servers send the configuration as text.
  return typeof data === 'string' ? JSON.parse(data) : data
}
