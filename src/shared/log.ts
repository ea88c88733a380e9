import { settings } from './settings'

const SECRET =
  /^(auth.*|.*token.*|.*session(id)?|set-?cookie|cookie|.*pass(word)?|.*pwd|.*security_?code|gameurl|url|clientparams|playercards|playerscards|authorization|baseurl|trackingid|lat|lon|latitude|longitude|region)$/i
const HIDDEN = '[hidden]'

/**
 * Addresses keep their host, never their query; a bearer value inside a text goes too. JSON within a text may have its
 * quotes and slashes escaped.
 */
const cleanText = (text: string) =>
  text
    .replace(/((?:https?|wss?):\\?\/\\?\/[^\s?#"']*)[?#][^\s"']*/gi, `$1?${HIDDEN}`)
    .replace(/\bBearer\s+\S+/gi, `Bearer ${HIDDEN}`)
    .replace(
      /(["']?\w*(?:token|session|sessionid|password|securitycode|cookie|currpass|newpass|conpass)\\*["']?\s*[:=]\s*)(\\*"[^"]*"|'[^']*'|[^\s,;&}]+)/gi,
      `$1"${HIDDEN}"`,
    )

/** A copy that may be shown: tokens, session ids, passwords, codes, cookies, places and game addresses are gone at every depth. */
export function redact(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return cleanText(value)
  if (value === null || typeof value !== 'object') return typeof value === 'function' ? '[function]' : value
  if (depth > 6) return '[deep]'
  if (Array.isArray(value)) return value.map((one) => redact(one, depth + 1))
  if (value instanceof Error) return { name: value.name, message: cleanText(value.message) }
  return Object.fromEntries(
    Object.entries(value).map(([key, one]) => [key, SECRET.test(key) && one ? HIDDEN : redact(one, depth + 1)]),
  )
}

/** The one way to the console. */
export function log(context: string, ...parts: unknown[]) {
  if (settings.logToConsole) console.warn(`[${context}]`, ...parts.map((part) => redact(part)))
}
