/** Thrown if a response has an error status or an unusable body. */
export class HttpStatusError extends Error {
  constructor(
    readonly status: number,
    readonly data: unknown,
  ) {
    super(`Request failed with status code ${status}`)
  }
}

/**
 * Thrown if there is no response. Replaces the errors of browsers, phones and Node, whose messages aren't meant for
 * players.
 */
export class NetworkError extends Error {
  constructor() {
    super('Network Error')
  }
}

const parseIfJson = (text: string): unknown => {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Returns the status and the body, parsed if it is JSON. Throws if there is no response or its status is an error. */
export async function fetchJson(url: string, options: RequestInit) {
  const { ok, status, text } = await fetchText(url, options)
  const data = parseIfJson(text)
  if (!ok) throw new HttpStatusError(status, data)
  return { status, data }
}

async function fetchText(url: string, options: RequestInit) {
  try {
    const response = await fetch(url, options)
    return { ok: response.ok, status: response.status, text: await response.text() }
  } catch {
    throw new NetworkError()
  }
}
