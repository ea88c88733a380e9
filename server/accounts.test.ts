import { Account } from './accounts'

test.each([
  ['more than the balance', -10_001],
  ['a fraction of a cent', 0.5],
  ['an invalid amount', NaN],
])('a payment of %s is refused, and leaves the balance as it was', (_what, cents) => {
  const account = new Account({ userId: 1, userName: 'Ada', realBalance: 100, practiceBalance: 500 })
  expect(() => account.changeBalance('realBalance', cents)).toThrow('cannot be moved')
  expect([account.realBalance, account.practiceBalance]).toEqual([100, 500])
})

test('an amount such as $1.15 counts in full, although 1.15 * 100 is slightly less than 115', () => {
  const account = new Account({ userId: 1, userName: 'Ada', realBalance: 1.15, practiceBalance: 0 })
  expect(account.getBalance('realBalance')).toBe(115)
})
