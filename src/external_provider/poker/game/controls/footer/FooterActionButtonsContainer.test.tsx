import { act, fireEvent, render, screen } from '@testing-library/react'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { RaiseController } from '../raise/RaiseController'
import type { ActionButton } from './actionButtons'
import { FooterActionButtonsContainer } from './FooterActionButtonsContainer'

const raise = new RaiseController(createTestTable(createTestBoard({ 0: OWN_PLAYER })).table)
const money = { isBB: false, bigBlind: 2, showCurrency: true }

test('"Call" ignores taps right after the button appears and right before its price changes', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  const createFooter = (actions: ActionButton[]) => (
    <FooterActionButtonsContainer
      actions={actions}
      isRaiseBarOpen={false}
      raise={raise}
      money={money}
      onPress={(label) => pressed.push(label)}
    />
  )
  const tap = () => {
    fireEvent.click(screen.getByText(/Call/))
    act(() => jest.advanceTimersByTime(150))
  }
  const turn = [{ label: 'Call', amount: 2 }] as ActionButton[]
  const { rerender } = render(createFooter(turn))
  tap()
  expect(pressed).toEqual([])
  act(() => jest.advanceTimersByTime(150))
  tap()
  expect(pressed).toEqual(['Call'])
  rerender(createFooter([]))
  rerender(createFooter(turn))
  tap()
  expect(pressed).toEqual(['Call'])
  act(() => jest.advanceTimersByTime(150))
  fireEvent.click(screen.getByText(/Call/))
  rerender(createFooter([{ label: 'Call', amount: 8 }]))
  act(() => jest.advanceTimersByTime(300))
  expect(pressed).toEqual(['Call'])
})

test('while the raise bar opens, "Raise" stays enabled but ignores a second tap, and "Call" works at once', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  const createFooter = (isRaising: boolean) => (
    <FooterActionButtonsContainer
      actions={[{ label: 'Call', amount: 5 }, { label: 'Raise' }]}
      isRaiseBarOpen={isRaising}
      raise={raise}
      money={money}
      onPress={(label) => pressed.push(label)}
    />
  )
  const { rerender } = render(createFooter(false))
  const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  const press = (name: RegExp) => fireEvent.click(screen.getByRole('button', { name }))
  advanceTime(300)
  rerender(createFooter(true))
  expect(screen.getByRole('button', { name: /^Raise/ })).toHaveProperty('disabled', false)
  press(/^Raise/)
  press(/^Call/)
  advanceTime(300)
  expect(pressed).toEqual(['Call'])
  press(/^Raise/)
  advanceTime(300)
  expect(pressed).toEqual(['Call', 'Raise'])
  // Close the raise bar. "Raise" then responds immediately.
  rerender(createFooter(false))
  press(/^Raise/)
  advanceTime(300)
  expect(pressed).toEqual(['Call', 'Raise', 'Raise'])
})
