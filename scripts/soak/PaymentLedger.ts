import type { Account } from '#server/accounts'

/**
 * A payment that the player requested, and the outcome that the app reported. If the outcome is "unknown", only the
 * stack or the next snapshot shows the player whether the payment was made.
 */
type PaymentRequest = { description: string; cents: number; outcome: 'done' | 'refused' | 'unknown' }

/** Compares the payments that a player requested with the payments that were deducted from the account. */
export class PaymentLedger {
  private readonly requests: PaymentRequest[] = []
  private readonly payments: number[] = []

  constructor(account: Account) {
    const changeBalance = account.changeBalance.bind(account)
    account.changeBalance = (balanceType, cents) => {
      if (cents < 0) this.payments.push(-cents)
      changeBalance(balanceType, cents)
    }
  }

  recordRequest(description: string, cents: number) {
    const request: PaymentRequest = { description, cents, outcome: 'unknown' }
    this.requests.push(request)
    return request
  }

  /** Returns an amount in cents that no earlier request has used, so that the amount identifies the payment. */
  createUniqueAmount = () => 4001 + this.requests.length

  /**
   * Returns a description of each error. Payments reported as done must be made once, refused ones never, and those with
   * an unknown outcome at most once. Nothing may be paid without a request.
   */
  findMismatches() {
    const amounts = new Set([...this.requests.map(({ cents }) => cents), ...this.payments])
    return [...amounts].flatMap((cents) => {
      const requests = this.requests.filter((request) => request.cents === cents)
      const countRequests = (outcome: PaymentRequest['outcome']) =>
        requests.filter((request) => request.outcome === outcome).length
      const paymentCount = this.payments.filter((payment) => payment === cents).length
      if (paymentCount >= countRequests('done') && paymentCount <= countRequests('done') + countRequests('unknown'))
        return []
      const description = requests[0]?.description ?? 'no request'
      return [
        `${description}: ${cents / 100} paid ${paymentCount} times, ${countRequests('done')} reported as done, ${countRequests('unknown')} with an unknown outcome`,
      ]
    })
  }
}
