import { act, fireEvent, render, screen } from '@testing-library/react'
import { noAdvance } from '#poker/services/table/board/actionModels'
import { getButtonsData } from './advanceButtons'
import { FooterAdvanceActionButtonsContainer } from './FooterAdvanceActionButtonsContainer'

test('a tap on "Check" does not tick the "Call" that has just come there', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  const boxes = (offered: object) => (
    <FooterAdvanceActionButtonsContainer
      advances={getButtonsData({ ...noAdvance(), show: true, ...offered })}
      onPress={({ label, amount }) => pressed.push(`${label} ${amount}`)}
    />
  )
  const tap = (name: string) => fireEvent.click(screen.getByRole('checkbox', { name }))
  const wait = () => act(() => jest.advanceTimersByTime(300))
  const { rerender } = render(boxes({ check: true }))
  wait()
  tap('Check')
  rerender(boxes({ call: true, callAmount: 8 }))
  tap('Call')
  wait()
  rerender(boxes({ call: true, callAmount: 20 }))
  tap('Call')
  wait()
  tap('Call')
  expect(pressed).toEqual(['Check 0', 'Call 20'])
})
