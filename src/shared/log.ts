import { settings } from './settings'

const SECRET_FIELDS =
  /^(auth.*|.*token.*|.*session(id)?|set-?cookie|cookie|.*pass(word)?|.*pwd|.*security_?code|gameurl|url|clientparams|playercards|playerscards|authorization|baseurl|trackingid|lat|lon|latitude|longitude|region)$/i
const HIDDEN = '[hidden]'

/**
 * Hides the query strings of URLs, bearer tokens, and the values of fields such as "token" and "password". Also matches
 * JSON inside a text, where quotes and slashes can be escaped.
 */
const redactText = (text: string) =>
  text
    .replace(/((?:https?|wss?):\\?\/\\?\/[^\s?#"']*)[?#][^\s"']*/gi, `$1?${HIDDEN}`)
    .replace(/\bBearer\s+\S+/gi, `Bearer ${HIDDEN}`)
    .replace(
      /(["']?\w*(?:token|session|sessionid|password|securitycode|cookie|currpass|newpass|conpass)\\*["']?\s*[:=]\s*)(\\*"[^"]*"|'[^']*'|[^\s,;&}]+)/gi,
      `$1"${HIDDEN}"`,
    )

/**
 * Returns a copy that is safe to log. Hides tokens, session ids, passwords, security codes, cookies, players' cards and
 * locations, and the query strings of URLs, however deeply they are nested.
 */
export function redact(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return redactText(value)
  if (value === null || typeof value !== 'object') return typeof value === 'function' ? '[function]' : value
  if (depth > 6) return '[deep]'
  if (Array.isArray(value)) return value.map((item) => redact(item, depth + 1))
  if (value instanceof Error) return { name: value.name, message: redactText(value.message) }
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [
      key,
      SECRET_FIELDS.test(key) && item ? HIDDEN : redact(item, depth + 1),
    ]),
  )
}

/** Returns a function that logs to the console, without secrets, if the settings allow it. */
const createLogger =
  (method: 'log' | 'warn' | 'error') =>
  (context: string, ...parts: unknown[]) => {
    if (settings.logToConsole) console[method](`[${context}]`, ...parts.map((part) => redact(part)))
  }

/** Logs a normal event. Use these functions instead of `console`. */
export const log = createLogger('log')
/** Logs a failure. On phones, development builds also show it over the bottom of the screen. */
export const logWarning = createLogger('warn')
export const logError = createLogger('error')
