import { act, fireEvent, render, screen } from '@testing-library/react'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { RaiseController } from '../raise/RaiseController'
import type { ActionButton } from './actionButtons'
import { FooterActionButtonsContainer } from './FooterActionButtonsContainer'

const raise = new RaiseController(tableWith(boardWith({ 0: OWN })).table)
const money = { isBB: false, bigBlind: 2, showCurrency: true }

test('a tap meant for the box that stood there a moment ago does not call, nor one for another price', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  const footer = (actions: ActionButton[]) => (
    <FooterActionButtonsContainer
      actions={actions}
      isRaising={false}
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
  const { rerender } = render(footer(turn))
  tap()
  expect(pressed).toEqual([])
  act(() => jest.advanceTimersByTime(150))
  tap()
  expect(pressed).toEqual(['Call'])
  rerender(footer([]))
  rerender(footer(turn))
  tap()
  expect(pressed).toEqual(['Call'])
  act(() => jest.advanceTimersByTime(150))
  fireEvent.click(screen.getByText(/Call/))
  rerender(footer([{ label: 'Call', amount: 8 }]))
  act(() => jest.advanceTimersByTime(300))
  expect(pressed).toEqual(['Call'])
})

test('"Raise" keeps the keyboard while the raise bar opens, a second tap on it bets nothing, and "Call" acts at once', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  const footer = (isRaising: boolean) => (
    <FooterActionButtonsContainer
      actions={[{ label: 'Call', amount: 5 }, { label: 'Raise' }]}
      isRaising={isRaising}
      raise={raise}
      money={money}
      onPress={(label) => pressed.push(label)}
    />
  )
  const { rerender } = render(footer(false))
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  const press = (name: RegExp) => fireEvent.click(screen.getByRole('button', { name }))
  pass(300)
  rerender(footer(true))
  expect(screen.getByRole('button', { name: /^Raise/ })).toHaveProperty('disabled', false)
  press(/^Raise/)
  press(/^Call/)
  pass(300)
  expect(pressed).toEqual(['Call'])
  press(/^Raise/)
  pass(300)
  expect(pressed).toEqual(['Call', 'Raise'])
  // Closed again, the bar guards nothing.
  rerender(footer(false))
  press(/^Raise/)
  pass(300)
  expect(pressed).toEqual(['Call', 'Raise', 'Raise'])
})
