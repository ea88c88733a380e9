/** The answer, or the plain error "timeout" once the time is up. A late answer is ignored. */
export function withTimeLimit<Answer>(answer: Promise<Answer>, milliseconds: number): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('timeout')), milliseconds)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
