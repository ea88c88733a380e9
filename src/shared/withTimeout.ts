/** Returns the result of a promise, or throws the error "timeout" when the time is up. A late result is ignored. */
export function withTimeout<Answer>(promise: Promise<Answer>, milliseconds: number): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('timeout')), milliseconds)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
