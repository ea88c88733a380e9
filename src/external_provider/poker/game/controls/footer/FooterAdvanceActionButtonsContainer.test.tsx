import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { createAdvanceModel } from '#poker/services/table/board/actionModels'
import { getButtonsData } from './preActions'
import { FooterAdvanceActionButtonsContainer } from './FooterAdvanceActionButtonsContainer'

beforeEach(() => void jest.useFakeTimers())

test('a pre-action stays ticked after a double tap, and can be unticked a moment later', async () => {
  const ticks: boolean[] = []
  function Boxes() {
    const [checked, setChecked] = useState(false)
    const advances = getButtonsData({
      ...createAdvanceModel(),
      show: true,
      check: true,
      advancedSelection: checked ? 3 : 0,
    })
    return (
      <FooterAdvanceActionButtonsContainer
        advances={advances}
        onPress={({ isTicked }) => {
          ticks.push(!isTicked)
          setChecked(!isTicked)
        }}
      />
    )
  }
  render(<Boxes />)
  const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  await advanceTime(300)
  for (const wait of [200, 200, 0]) {
    fireEvent.click(screen.getByRole('checkbox', { name: 'Check' }))
    await advanceTime(wait)
  }
  expect(ticks).toEqual([true, false])
})

test('a tap on the pre-action "Check" does not tick the "Call" that has just replaced it', () => {
  const pressed: string[] = []
  const boxes = (offered: object) => (
    <FooterAdvanceActionButtonsContainer
      advances={getButtonsData({ ...createAdvanceModel(), show: true, ...offered })}
      onPress={({ label, amount }) => pressed.push(`${label} ${amount}`)}
    />
  )
  const tap = (name: string) => fireEvent.click(screen.getByRole('checkbox', { name }))
  const wait = () => act(() => jest.advanceTimersByTime(300))
  const { rerender } = render(boxes({ check: true }))
  wait()
  tap('Check')
  rerender(boxes({ call: true, callAmount: 8 }))
  tap('Call 8')
  wait()
  rerender(boxes({ call: true, callAmount: 20 }))
  tap('Call 20')
  wait()
  tap('Call 20')
  expect(pressed).toEqual(['Check 0', 'Call 20'])
})
