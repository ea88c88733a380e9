import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { DealTerms } from './DealTerms'

const SHARE = {
  userId: OWN_PLAYER.userId,
  userName: OWN_PLAYER.username,
  rank: 1,
  chips: 5000,
  payout: 0,
  dealStatus: false,
}

function showDealTerms() {
  jest.useFakeTimers()
  const { table, board } = createTestTable(createTestBoard({ 0: OWN_PLAYER }, { lobbyId: 2 }))
  const ask = (table.sendDealMakingDetailsRequest = jest.fn())
  const deal = new DealTerms(table)
  const stop = deal.start()
  const answer = (icm: number, message = '') => {
    table.emit('DealRequest', { deals: [{ ...SHARE, icm }], message })
    return deal.view.current.message
  }
  return { ask, answer, deal, stop, endHand: () => table.emit('boardResponseUpdate', board, 'WinnerResponse', {}) }
}

test('the deal terms are requested every two seconds while they are shown', () => {
  const { ask, stop } = showDealTerms()
  jest.advanceTimersByTime(6000)
  expect(ask).toHaveBeenCalledTimes(3)
  stop()
  expect(jest.getTimerCount()).toBe(0)
})

test('changed deal terms can only be accepted after a delay, unchanged ones immediately', () => {
  const { ask, answer, deal, endHand } = showDealTerms()
  expect([answer(737.5), answer(737.5)]).toEqual(['', ''])
  endHand()
  expect(ask).toHaveBeenCalledTimes(1)
  expect(deal.view.current.message).toMatch(/terms have changed/)
  jest.advanceTimersByTime(1000)
  expect(answer(237.5)).toMatch(/terms have changed/)
  expect(answer(237.5, 'Wait')).toBe('Wait')
  jest.advanceTimersByTime(1000)
  expect(answer(237.5)).toMatch(/terms have changed/)
  jest.advanceTimersByTime(500)
  expect(ask).toHaveBeenCalledTimes(2)
  expect(answer(237.5)).toBe('')
})
