let sessionNumber = 0

/**
 * Ends the session for all session checks: the functions that `createSessionCheck` has returned now return false. Call
 * this at every sign-in and sign-out.
 */
export function invalidateSessionChecks() {
  sessionNumber++
}

/**
 * Returns a function that checks whether the session is still the same. Call that function before a late response or a
 * timer changes storage, screen or login, because another player may have signed in since. Comparing tokens wouldn't
 * work, because they are renewed during a session.
 */
export function createSessionCheck() {
  const checkedSession = sessionNumber
  return () => checkedSession === sessionNumber
}
