/** The server has answered, with an error status. */
export class RefusedError extends Error {
  constructor(
    readonly status: number,
    readonly data: unknown,
  ) {
    super(`Request failed with status code ${status}`)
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
  const reply = await fetch(url, options)
  const data = parsed(await reply.text())
  if (!reply.ok) throw new RefusedError(reply.status, data)
  return { status: reply.status, data }
}
