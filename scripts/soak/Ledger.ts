import type { Account } from '#server/accounts'

/** A press on money, and what he was told about it; without an answer he sees it by his stack or the next picture. */
type Press = { what: string; cents: number; told: 'done' | 'refused' | 'nothing' }

/** What a player has pressed, beside what his account has paid. */
export class Ledger {
  private readonly presses: Press[] = []
  private readonly paid: number[] = []

  constructor(account: Account) {
    const move = account.move.bind(account)
    account.move = (purse, cents) => {
      if (cents < 0) this.paid.push(-cents)
      move(purse, cents)
    }
  }

  press(what: string, cents: number) {
    const press: Press = { what, cents, told: 'nothing' }
    this.presses.push(press)
    return press
  }

  /** No two of them are the same, so that each is found again. */
  newAmount = () => 4001 + this.presses.length

  /** Each press is paid once or told as not done, and nothing is paid without one. */
  wrongs() {
    const amounts = new Set([...this.presses.map(({ cents }) => cents), ...this.paid])
    return [...amounts].flatMap((cents) => {
      const presses = this.presses.filter((press) => press.cents === cents)
      const count = (told: Press['told']) => presses.filter((press) => press.told === told).length
      const paid = this.paid.filter((one) => one === cents).length
      if (paid >= count('done') && paid <= count('done') + count('nothing')) return []
      const what = presses[0]?.what ?? 'no press'
      return [
        `${what}: ${cents / 100} paid ${paid} times, ${count('done')} told as done, ${count('nothing')} unanswered`,
      ]
    })
  }
}
