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

test('"Raise" keeps the keyboard while the raise bar opens, and a second tap on it bets nothing', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  const footer = (isRaising: boolean) => (
    <FooterActionButtonsContainer
      actions={[{ label: 'Raise', amount: 0 }]}
      isRaising={isRaising}
      raise={raise}
      money={money}
      onPress={(label) => pressed.push(label)}
    />
  )
  const { rerender } = render(footer(false))
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  pass(300)
  rerender(footer(true))
  expect(screen.getByRole('button')).toHaveProperty('disabled', false)
  fireEvent.click(screen.getByRole('button'))
  pass(300)
  expect(pressed).toEqual([])
  fireEvent.click(screen.getByRole('button'))
  pass(300)
  expect(pressed).toEqual(['Raise'])
})
