import { createEmptyHandHistory, type HandRecord } from '#poker/core/HandHistory'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import type { HandRecord as SentHand } from '#poker/services/protocol/account'
import { generateHandHistoryResponseData } from '#poker/services/table/statistics'
import { HandHistoryController } from './HandHistoryController'

function openHistory({ hands, recordsPerPage = 10 }: { hands: number; recordsPerPage?: number }) {
  StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
  const requestedPages: number[] = []
  const history = new HandHistoryController((page) => requestedPages.push(page))
  const respond = () => {
    const store = StaticKey.HAND_HISTORY_MODEL_DATA
    const loaded = store.handHistoryData.length
    for (let handId = loaded; handId < Math.min(loaded + recordsPerPage, hands); handId++)
      store.handHistoryData.push({ handId } as HandRecord)
    Object.assign(store, { totalCount: hands, pagesRead: store.pagesRead + 1 })
    history.showResponse(store)
  }
  const stepForward = (steps: number) => {
    for (let step = 0; step < steps; step++) history.updateHandHistoryData(false)
  }
  return { history, requestedPages, respond, stepForward, shown: () => history.view.current }
}

test('the hand history requests the next page when the player steps past the last loaded hand', () => {
  const { history, requestedPages, respond, stepForward, shown } = openHistory({ hands: 25 })
  respond()
  expect(shown()).toEqual({ isLoading: false, index: 0, totalCount: 25, hand: { handId: 0 } })
  stepForward(9)
  expect(requestedPages).toEqual([])
  stepForward(3)
  expect(requestedPages).toEqual([1])
  expect(shown()).toMatchObject({ isLoading: true, index: 10 })
  respond()
  expect(shown()).toMatchObject({ isLoading: false, hand: { handId: 10 } })
  history.updateHandHistoryData(true)
  stepForward(11)
  respond()
  expect(requestedPages).toEqual([1, 2])
  stepForward(9)
  expect(shown()).toMatchObject({ index: 24, hand: { handId: 24 } })
})

test.each([
  [1, 99],
  [9, 99],
  [12, 99],
  [2, 30],
])('no hand is repeated or skipped if %i more are played while the history is open (limit: %i)', (played, limit) => {
  StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
  let latest = 30
  const respond = (page: number) => {
    const ids = Array.from({ length: Math.min(latest, limit) }, (_, index) => latest - index)
    const hands = ids.slice(page * 10, page * 10 + 10).map((handId) => ({ handId }) as SentHand)
    history.showResponse(
      generateHandHistoryResponseData({ data: { hands, totalHands: ids.length, recordsPerPage: 10 } }),
    )
  }
  const history = new HandHistoryController(respond)
  const shown = () => history.view.current
  respond(0)
  latest += played
  const seenIds = [shown().hand?.handId]
  while (shown().index + 1 < shown().totalCount) {
    history.updateHandHistoryData(false)
    seenIds[shown().index] = shown().hand?.handId
  }
  const expectedCount = Math.min(30, limit - played)
  expect(seenIds).toEqual(Array.from({ length: expectedCount }, (_, index) => 30 - index))
})

test.each([0, 1])('a hand history of %i hands has no previous or next hand', (hands) => {
  const { history, requestedPages, respond, stepForward, shown } = openHistory({ hands })
  respond()
  stepForward(1)
  history.updateHandHistoryData(true)
  expect(shown().index).toBe(0)
  expect(shown().hand).toEqual(hands ? { handId: 0 } : undefined)
  expect(requestedPages).toEqual([])
})

test('a hand history response enables the other buttons again, and closing the popup discards the hands', () => {
  const { history, respond } = openHistory({ hands: 3 })
  MultiClickHandler.getInstance().enable('handHistory', () => {})
  respond()
  expect(MultiClickHandler.getInstance().isClicked).toBe(false)
  const before = StaticKey.HAND_HISTORY_MODEL_DATA
  history.close()
  expect(StaticKey.HAND_HISTORY_MODEL_DATA).not.toBe(before)
  expect(StaticKey.HAND_HISTORY_MODEL_DATA.handHistoryData).toEqual([])
})
