import { boardWith, OWN, tableWith } from '../testing/scene'
import { DealTerms } from './DealTerms'

const SHARE = { userId: OWN.userId, userName: OWN.username, rank: 1, chips: 5000, payout: 0, dealStatus: false }

function reading() {
  jest.useFakeTimers()
  const { table, board } = tableWith(boardWith({ 0: OWN }, { lobbyId: 2 }))
  const ask = (table.sendDealMakingDetailsRequest = jest.fn())
  const deal = new DealTerms(table)
  const stop = deal.start()
  const answer = (icm: number, message = '') => {
    table.emit('DealRequest', { deals: [{ ...SHARE, icm }], message })
    return deal.view.current.message
  }
  return { ask, answer, deal, stop, endHand: () => table.emit('boardResponseUpdate', board, 'WinnerResponse', {}) }
}

test('the terms follow what the others agree to, as long as somebody reads them', () => {
  const { ask, stop } = reading()
  jest.advanceTimersByTime(6000)
  expect(ask).toHaveBeenCalledTimes(3)
  stop()
  expect(jest.getTimerCount()).toBe(0)
})

test('new shares have to be read before he can agree to them; whatever the others say changes none', () => {
  const { ask, answer, deal, endHand } = reading()
  expect([answer(737.5), answer(737.5)]).toEqual(['', ''])
  endHand()
  expect(ask).toHaveBeenCalledTimes(1)
  expect(deal.view.current.message).toMatch(/new terms/)
  jest.advanceTimersByTime(1000)
  expect(answer(237.5)).toMatch(/new terms/)
  expect(answer(237.5, 'Wait')).toBe('Wait')
  jest.advanceTimersByTime(1000)
  expect(answer(237.5)).toMatch(/new terms/)
  jest.advanceTimersByTime(500)
  expect(ask).toHaveBeenCalledTimes(2)
  expect(answer(237.5)).toBe('')
})
