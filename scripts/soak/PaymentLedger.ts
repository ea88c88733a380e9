import type { Account } from '#server/accounts'

/**
 * A payment that the player requested, and the outcome that the app reported. After "nothing", the player can see only
 * from the stack or the next snapshot whether the payment was made.
 */
type PaymentRequest = { description: string; cents: number; outcome: 'done' | 'refused' | 'nothing' }

/** Compares the payments that a player requested with the payments that were deducted from the account. */
export class PaymentLedger {
  private readonly requests: PaymentRequest[] = []
  private readonly payments: number[] = []

  constructor(account: Account) {
    const move = account.changeBalance.bind(account)
    account.changeBalance = (purse, cents) => {
      if (cents < 0) this.payments.push(-cents)
      move(purse, cents)
    }
  }

  recordRequest(what: string, cents: number) {
    const press: PaymentRequest = { description: what, cents, outcome: 'nothing' }
    this.requests.push(press)
    return press
  }

  /** Returns an amount in cents that no earlier request has used, so that the amount identifies the payment. */
  createUniqueAmount = () => 4001 + this.requests.length

  /**
   * Returns a description of each error. Payments reported as done must be made once, refused ones never, and
   * unanswered ones at most once. Nothing may be paid without a request.
   */
  findMismatches() {
    const amounts = new Set([...this.requests.map(({ cents }) => cents), ...this.payments])
    return [...amounts].flatMap((cents) => {
      const presses = this.requests.filter((press) => press.cents === cents)
      const count = (told: PaymentRequest['outcome']) => presses.filter((press) => press.outcome === told).length
      const paid = this.payments.filter((one) => one === cents).length
      if (paid >= count('done') && paid <= count('done') + count('nothing')) return []
      const what = presses[0]?.description ?? 'no request'
      return [
        `${what}: ${cents / 100} paid ${paid} times, ${count('done')} reported as done, ${count('nothing')} unanswered`,
      ]
    })
  }
}
