import { act, fireEvent, render, screen } from '@testing-library/react'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { emptyBoard } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { EventEmitter } from '#shared/EventEmitter'
import { reducedMotion } from '#shared/views/reducedMotion'
import { GameCommonPopup } from './GameCommonPopup'
import { BuyInPopUp } from './money/BuyInPopUp'
import { TopupPopup } from './money/TopupPopup'
import { TournamentMessagePopup } from './tournament/TournamentMessagePopup'
import { TooltipPopup } from './notices/TooltipPopup'
import { RebuyPopUp } from './tournament/RebuyPopUp'

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
async function press(name: string) {
  fireEvent.click(screen.getByRole('button', { name }))
  await pass(200)
}

beforeEach(() => {
  jest.useFakeTimers()
  reducedMotion.isOn = false
  void StaticKey.languageChangeUpdate()
})

function buyIn(isHeard = true) {
  const table = new EventEmitter() as GameDataService
  const onBuyInPressed = jest.fn(() => Promise.resolve(isHeard))
  const buyInData = { ...emptyBoard().buyInInfo, minBuyIn: 100, maxBuyIn: 2500, tableIndex: 3, blinds: '500/1000' }
  const popup = (change = {}) => (
    <BuyInPopUp table={table} lobbyId={1} buyInData={{ ...buyInData, ...change }} onBuyInPressed={onBuyInPressed} />
  )
  const { rerender } = render(popup())
  const field = screen.getByRole<HTMLInputElement>('textbox')
  const type = (value: string) => fireEvent.change(field, { target: { value } })
  return { onBuyInPressed, field, type, offer: (change: object) => rerender(popup(change)) }
}

test('the buy-in starts at the most the table takes, and sends one choice', async () => {
  const { onBuyInPressed } = buyIn()
  expect(screen.getByText('100/2.5K')).toBeTruthy()
  expect(screen.getByText('500/1K')).toBeTruthy()
  fireEvent.click(screen.getByRole('checkbox'))
  await press('Buyin')
  await press('Buyin')
  expect(onBuyInPressed.mock.calls).toEqual([[{ buyIn: 2500, tableIndex: 3, autoTopup: true }]])
})

test.each([
  ['the most there is', undefined, [1500]],
  ['600 in the range', '600', [600]],
  ['2000 above the range', '2000', []],
])('when the line is back with another maximum, %s is bought or told', async (_chosen, typed, bought) => {
  const { onBuyInPressed, type, offer } = buyIn()
  fireEvent.click(screen.getByRole('checkbox'))
  if (typed) type(typed)
  offer({ maxBuyIn: 1500 })
  await press('Buyin')
  expect(onBuyInPressed.mock.calls).toEqual(bought.map((buyIn) => [{ buyIn, tableIndex: 3, autoTopup: true }]))
  expect(screen.queryAllByRole('alert')).toHaveLength(bought.length ? 0 : 1)
})

test('an amount out of range stays in its field and is told for four seconds', async () => {
  const { onBuyInPressed, type } = buyIn()
  type('99')
  await press('Buyin')
  expect(onBuyInPressed).not.toHaveBeenCalled()
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('99')
  expect(screen.getByRole('alert')).toBeTruthy()
  await pass(4000)
  expect(screen.queryByRole('alert')).toBeNull()
})

test.each([
  ['1,000', 1000],
  ['250,5', 250.5],
])('"%s" typed key by key stays as it is and buys for %d', async (keys, amount) => {
  const { onBuyInPressed, field, type } = buyIn()
  type('')
  for (const key of keys) type(field.value + key)
  expect(field.value).toBe(keys)
  await press('Buyin')
  expect(onBuyInPressed).toHaveBeenCalledWith(expect.objectContaining({ buyIn: amount }))
})

test('a buy-in that was not sent can be sent again', async () => {
  const { onBuyInPressed } = buyIn(false)
  await press('Buyin')
  await pass(300)
  await press('Buyin')
  expect(onBuyInPressed).toHaveBeenCalledTimes(2)
})

test.each([
  [{}, null, null],
  [{ errorCode: 102 }, /Please Deposit and enjoy/, 'Deposit'],
  [{ errorCode: '105', message: 'Sure?' }, 'Sure?', 'Okay'],
  [{ errorCode: 103, message: 'Stack full' }, 'Stack full', null],
])('a top-up without an offer: %j', (topupData, text, button) => {
  render(
    <TopupPopup
      lobbyId={StaticKey.LOBBY_CASH_ID}
      topupData={topupData}
      sendTopupAmountRequest={jest.fn()}
      onConfirmed={() => {}}
      addCashPressed={() => {}}
    />,
  )
  if (text) expect(screen.getByText(text)).toBeTruthy()
  expect(screen.queryAllByRole('button').map((shown) => shown.getAttribute('aria-label'))).toEqual(
    button ? [button] : [],
  )
})

test.each([
  [StaticKey.LOBBY_CASH_ID, '$ 25000'],
  [StaticKey.LOBBY_PRACTICE_ID, '25000'],
])('a top-up in lobby %d names the balance as "%s"', (lobbyId, text) => {
  const topupData = { topupLoad: true, balance: 25000, minimumBuyIn: 1, maximumBuyIn: 200 }
  const send = jest.fn()
  render(
    <TopupPopup {...{ lobbyId, topupData }} sendTopupAmountRequest={send} onConfirmed={send} addCashPressed={send} />,
  )
  expect(screen.getByText(text)).toBeTruthy()
})

test('a rebuy is answered once and goes a second after its last', async () => {
  const rebuyRequest = jest.fn(() => Promise.resolve(true))
  const closePopupCB = jest.fn()
  const offer = { timeCounter: 2, totalTimerValue: 20, rebuyButton: true, doubleRebuyButton: true } as RebuyTimer
  const popup = (data: RebuyTimer) => <RebuyPopUp {...{ data, rebuyRequest, closePopupCB }} />
  const { rerender } = render(popup(offer))
  await press('Double Rebuy')
  await press('Rebuy')
  expect(rebuyRequest.mock.calls).toEqual([[1]])
  rerender(popup({ ...offer, timeCounter: 1 }))
  await pass(900)
  expect(closePopupCB).not.toHaveBeenCalled()
  await pass(100)
  expect(closePopupCB).toHaveBeenCalledTimes(1)
})

const shortLived = {
  toast: (text: string, gone: () => void) => {
    const message = { text }
    return () => <TooltipPopup message={message} delay={5000} closePopup={gone} />
  },
  banner: (text: string, gone: () => void) => {
    const message = { message: text }
    const stay = { showPopup: true, autoClosePopup: true, autoPopupCloseDelay: 5000 }
    return () => <TournamentMessagePopup {...stay} message={message} onPressshowCloseButton={gone} />
  },
}

test.each([
  ['toast', 'Two'],
  ['toast', 'One'],
  ['banner', 'Two'],
  ['banner', 'One'],
] as const)('a %s that follows another has its whole time: "%s" after "One"', async (kind, text) => {
  const gone = jest.fn()
  const first = shortLived[kind]('One', gone)
  const second = shortLived[kind](text, gone)
  const { rerender } = render(first())
  await pass(4900)
  rerender(second())
  await pass(3000)
  rerender(second())
  await pass(1900)
  expect(screen.getByText(text)).toBeTruthy()
  expect(gone).not.toHaveBeenCalled()
  await pass(600)
  expect(gone).toHaveBeenCalledTimes(1)
})

test.each([
  ['beside the popup', 'Close popup', {}, 1],
  ['beside one that has to be answered', 'Close popup', { disableTintClick: true }, 0],
  ['on its cross', 'Close', { isCloseBtnEnabled: true }, 1],
  ['on a cross that has to wait', 'Close', {}, 0],
  ['beside a buy-in', 'Close popup', { disableTintClick: true, isBuyInpopup: true }, 1],
])('a tap %s', async (_where, label, more, times) => {
  const closePopup = jest.fn()
  render(<GameCommonPopup showPopUp showCloseBtn closePopup={closePopup} popUpToShow={null} {...more} />)
  await pass(200)
  fireEvent.click(screen.getByLabelText(label))
  await pass(400)
  expect(closePopup).toHaveBeenCalledTimes(times)
})
