import { act, fireEvent, render, screen } from '@testing-library/react'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { EventEmitter } from '#shared/EventEmitter'
import { reducedMotion } from '#shared/views/reducedMotion'
import { GameCommonPopup } from './GameCommonPopup'
import { BuyInPopUp } from './money/BuyInPopUp'
import { TopupPopup } from './money/TopupPopup'
import { PopupSheet } from './PopupSheet'
import { TournamentMessagePopup } from './tournament/TournamentMessagePopup'
import { TooltipPopup } from './notices/TooltipPopup'
import { RebuyPopUp } from './tournament/RebuyPopUp'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
async function press(name: string) {
  fireEvent.click(screen.getByRole('button', { name }))
  await advanceTime(200)
}

beforeEach(() => {
  jest.useFakeTimers()
  reducedMotion.isOn = false
  void StaticKey.languageChangeUpdate()
})

function renderBuyIn(isAccepted = true) {
  const table = new EventEmitter() as GameDataService
  const onBuyInPressed = jest.fn(() => Promise.resolve(isAccepted))
  const buyInData = {
    ...createEmptyBoard().buyInInfo,
    minBuyIn: 100,
    maxBuyIn: 2500,
    tableIndex: 3,
    blinds: '500/1000',
  }
  const popup = (change = {}) => (
    <BuyInPopUp table={table} lobbyId={1} buyInData={{ ...buyInData, ...change }} onBuyInPressed={onBuyInPressed} />
  )
  const { rerender } = render(popup())
  const field = screen.getByRole<HTMLInputElement>('textbox')
  const type = (value: string) => fireEvent.change(field, { target: { value } })
  return { onBuyInPressed, field, type, changeInfo: (change: object) => rerender(popup(change)) }
}

test('the buy-in starts at the maximum amount and is sent only once on a double tap', async () => {
  const { onBuyInPressed } = renderBuyIn()
  expect(screen.getByText('100/2.5K')).toBeTruthy()
  expect(screen.getByText('500/1K')).toBeTruthy()
  fireEvent.click(screen.getByRole('checkbox'))
  await press('Buyin')
  await press('Buyin')
  expect(onBuyInPressed.mock.calls).toEqual([[{ buyIn: 2500, tableIndex: 3, autoTopup: true }]])
})

test.each([
  ['an unchanged amount follows the new maximum', undefined, [1500]],
  ['a typed amount within the new range is kept', '600', [600]],
  ['a typed amount above the new maximum shows an error', '2000', []],
])('when a reconnect lowers the maximum buy-in, %s', async (_chosen, typed, bought) => {
  const { onBuyInPressed, type, changeInfo } = renderBuyIn()
  fireEvent.click(screen.getByRole('checkbox'))
  if (typed) type(typed)
  changeInfo({ maxBuyIn: 1500 })
  await press('Buyin')
  expect(onBuyInPressed.mock.calls).toEqual(bought.map((buyIn) => [{ buyIn, tableIndex: 3, autoTopup: true }]))
  expect(screen.queryAllByRole('alert')).toHaveLength(bought.length ? 0 : 1)
})

test('a buy-in outside the range stays in the field and shows an error for four seconds', async () => {
  const { onBuyInPressed, type } = renderBuyIn()
  type('99')
  await press('Buyin')
  expect(onBuyInPressed).not.toHaveBeenCalled()
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('99')
  expect(screen.getByRole('alert')).toBeTruthy()
  await advanceTime(4000)
  expect(screen.queryByRole('alert')).toBeNull()
})

test.each([
  ['1,000', 1000],
  ['250,5', 250.5],
])('typing "%s" into the buy-in keeps the text and buys in for %d', async (keys, amount) => {
  const { onBuyInPressed, field, type } = renderBuyIn()
  type('')
  for (const key of keys) type(field.value + key)
  expect(field.value).toBe(keys)
  await press('Buyin')
  expect(onBuyInPressed).toHaveBeenCalledWith(expect.objectContaining({ buyIn: amount }))
})

test('a buy-in that the server did not accept can be sent again', async () => {
  const { onBuyInPressed } = renderBuyIn(false)
  await press('Buyin')
  await advanceTime(300)
  await press('Buyin')
  expect(onBuyInPressed).toHaveBeenCalledTimes(2)
})

test.each([
  [{}, null, null],
  [{ errorCode: 102 }, /Please Deposit and enjoy/, 'Deposit'],
  [{ errorCode: '105', message: 'Sure?' }, 'Sure?', 'Okay'],
  [{ errorCode: 103, message: 'Stack full' }, 'Stack full', null],
])('without an offer, the top-up popup shows a spinner or the reason (%j)', (topupData, text, button) => {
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
])('a top-up in lobby %d shows the balance as "%s"', (lobbyId, text) => {
  const topupData = { topupLoad: true, balance: 25000, minimumBuyIn: 1, maximumBuyIn: 200 }
  const send = jest.fn()
  render(
    <TopupPopup {...{ lobbyId, topupData }} sendTopupAmountRequest={send} onConfirmed={send} addCashPressed={send} />,
  )
  expect(screen.getByText(text)).toBeTruthy()
})

test('a rebuy offer accepts only one choice and closes when the time is up', async () => {
  const rebuyRequest = jest.fn(() => Promise.resolve(true))
  const closePopupCB = jest.fn()
  const offer = { timeCounter: 2, totalTimerValue: 20, rebuyButton: true, doubleRebuyButton: true } as RebuyTimer
  const popup = (data: RebuyTimer) => <RebuyPopUp {...{ data, rebuyRequest, closePopupCB }} />
  const { rerender } = render(popup(offer))
  await press('Double Rebuy')
  await press('Rebuy')
  expect(rebuyRequest.mock.calls).toEqual([[1]])
  rerender(popup({ ...offer, timeCounter: 1 }))
  await advanceTime(900)
  expect(closePopupCB).not.toHaveBeenCalled()
  await advanceTime(100)
  expect(closePopupCB).toHaveBeenCalledTimes(1)
})

const temporaryMessages = {
  toast: (text: string, onClosed: () => void) => {
    const message = { text }
    return () => <TooltipPopup message={message} delay={5000} closePopup={onClosed} />
  },
  banner: (text: string, onClosed: () => void) => {
    const message = { message: text }
    const timing = { showPopup: true, autoClosePopup: true, autoPopupCloseDelay: 5000 }
    return () => <TournamentMessagePopup {...timing} message={message} onPressshowCloseButton={onClosed} />
  },
}

test.each([
  ['toast', 'Two'],
  ['toast', 'One'],
  ['banner', 'Two'],
  ['banner', 'One'],
] as const)('a new %s is shown for its full duration: "%s" after "One"', async (kind, text) => {
  const onClosed = jest.fn()
  const first = temporaryMessages[kind]('One', onClosed)
  const second = temporaryMessages[kind](text, onClosed)
  const { rerender } = render(first())
  await advanceTime(4900)
  rerender(second())
  await advanceTime(3000)
  rerender(second())
  await advanceTime(1900)
  expect(screen.getByText(text)).toBeTruthy()
  expect(onClosed).not.toHaveBeenCalled()
  await advanceTime(600)
  expect(onClosed).toHaveBeenCalledTimes(1)
})

test('a screen reader calls a popup by its title', () => {
  const content = <PopupSheet title="Hand Rankings">{null}</PopupSheet>
  render(<GameCommonPopup showPopUp closePopup={() => {}} popUpToShow={content} />)
  expect(screen.getByRole('dialog', { name: 'Hand Rankings' })).toBeTruthy()
})

test.each([
  ['outside a popup closes it', 'Close popup', {}, 1],
  ['outside a popup that needs an answer does nothing', 'Close popup', { disableTintClick: true }, 0],
  ['on the close button closes a popup', 'Close', { isCloseBtnEnabled: true }, 1],
  ['on a disabled close button does nothing', 'Close', {}, 0],
  ['outside a buy-in closes it', 'Close popup', { disableTintClick: true, isBuyInpopup: true }, 1],
])('a tap %s', async (_where, label, props, times) => {
  const closePopup = jest.fn()
  render(<GameCommonPopup showPopUp showCloseBtn closePopup={closePopup} popUpToShow={null} {...props} />)
  await advanceTime(200)
  fireEvent.click(screen.getByLabelText(label))
  await advanceTime(400)
  expect(closePopup).toHaveBeenCalledTimes(times)
})
