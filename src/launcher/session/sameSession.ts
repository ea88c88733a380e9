let session = 0

/** Each sign-in and each sign-out begins a new one. */
export function beginSession() {
  session++
}

/**
 * Remembers the session of this moment. Ask the answer before a late reply or timer touches storage, screen or login:
 * the next player may have signed in meanwhile. Tokens would not tell, they are renewed within one session.
 */
export function sameSession() {
  const mine = session
  return () => mine === session
}
