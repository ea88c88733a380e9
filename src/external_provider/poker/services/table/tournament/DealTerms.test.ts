import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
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
  const requestTerms = (table.sendDealMakingDetailsRequest = jest.fn())
  const deal = new DealTerms(table)
  const stop = deal.start()
  const receiveTerms = (icm: number, message = '') => {
    table.emit('DealRequest', { deals: [{ ...SHARE, icm }], message })
    return deal.view.current.message
  }
  return {
    requestTerms,
    receiveTerms,
    deal,
    stop,
    updateBoard: (action: ViewUpdateName) => table.emit('boardResponseUpdate', board, action, {}),
  }
}

test('the deal terms are requested every two seconds while they are shown', () => {
  const { requestTerms, stop } = showDealTerms()
  jest.advanceTimersByTime(6000)
  expect(requestTerms).toHaveBeenCalledTimes(3)
  stop()
  expect(jest.getTimerCount()).toBe(0)
})

test('changed deal terms can only be accepted after a delay, unchanged ones immediately', () => {
  const { requestTerms, receiveTerms, deal, updateBoard } = showDealTerms()
  expect([receiveTerms(737.5), receiveTerms(737.5)]).toEqual(['', ''])
  updateBoard('TimeRemainResponse')
  expect([receiveTerms(737.5), requestTerms.mock.calls]).toEqual(['', []])
  updateBoard('WinnerResponse')
  expect(requestTerms).toHaveBeenCalledTimes(1)
  expect(deal.view.current.message).toMatch(/terms have changed/)
  jest.advanceTimersByTime(1000)
  expect(receiveTerms(237.5)).toMatch(/terms have changed/)
  expect(receiveTerms(237.5, 'Wait')).toBe('Wait')
  jest.advanceTimersByTime(1000)
  expect(receiveTerms(237.5)).toMatch(/terms have changed/)
  jest.advanceTimersByTime(500)
  expect(requestTerms).toHaveBeenCalledTimes(2)
  expect(receiveTerms(237.5)).toBe('')
})

test('deal terms that have been shown long enough can be accepted even if the clock is set back', () => {
  const { receiveTerms, stop } = showDealTerms()
  receiveTerms(737.5)
  expect(receiveTerms(237.5)).toMatch(/terms have changed/)
  jest.advanceTimersByTime(2000)
  jest.setSystemTime(Date.now() - 3_600_000)
  expect(receiveTerms(237.5)).toBe('')
  stop()
})
