/** The server has answered, with an error status. */
export class RefusedError extends Error {
  constructor(
    readonly status: number,
    readonly data: unknown,
  ) {
    super(`Request failed with status code ${status}`)
  }
}

/** No answer has come. Browser, phone and Node each say so in words of their own, none of them for a player. */
export class UnreachedError extends Error {
  constructor() {
    super('Network Error')
  }
}

const parsed = (text: string): unknown => {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** What the server says, read as JSON where it is some; it throws for an error status and where no answer comes. */
export async function ask(url: string, options: RequestInit) {
  const { ok, status, text } = await answerOf(url, options)
  const data = parsed(text)
  if (!ok) throw new RefusedError(status, data)
  return { status, data }
}

async function answerOf(url: string, options: RequestInit) {
  try {
    const reply = await fetch(url, options)
    return { ok: reply.ok, status: reply.status, text: await reply.text() }
  } catch {
    throw new UnreachedError()
  }
}
