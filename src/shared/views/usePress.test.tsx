import { act, fireEvent, render, screen } from '@testing-library/react'
import { Activity } from 'react'
import { Pressable } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { type PressAction, usePress } from './usePress'

const MOTION = 150
const ANSWER = 500

function Button({ action, disabled = false }: { action: PressAction; disabled?: boolean }) {
  const { onPress, look } = usePress(action, disabled)
  return (
    <AnimatedView style={look}>
      <Pressable role="button" disabled={disabled} onPress={onPress} />
    </AnimatedView>
  )
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const tap = () => fireEvent.click(screen.getByRole('button'))
const tapAt = async (times: number[]) => {
  let now = 0
  for (const time of times) {
    await pass(time - now)
    now = time
    tap()
  }
  await pass(2000)
}

beforeEach(() => void jest.useFakeTimers())

test.each<[string, taps: number[], requests: number]>([
  ['alone', [0], 1],
  ['during the motion', [0, 100], 1],
  ['before the answer', [0, 300], 1],
  ['200 ms after the answer', [0, MOTION + ANSWER + 200], 1],
  ['400 ms after the answer', [0, MOTION + ANSWER + 400], 2],
])('a tap %s', async (_when, taps, requests) => {
  const ask = jest.fn(() => new Promise((answer) => setTimeout(answer, ANSWER)))
  render(<Button action={ask} />)
  await tapAt(taps)
  expect(ask).toHaveBeenCalledTimes(requests)
})

test('what the server has refused can be asked for again, what it has taken cannot', async () => {
  const answers = [false, true]
  const ask = jest.fn(async () => answers.shift())
  render(<Button action={ask} />)
  await tapAt([0, 1000, 2000, 9000])
  expect(ask).toHaveBeenCalledTimes(2)
})

test('an action that asks nobody is free again with the end of its motion', async () => {
  // An emitter gives back whether anybody heard it.
  const step: () => void = jest.fn(() => true)
  render(<Button action={step} />)
  await tapAt([0, MOTION + 10, 2 * MOTION + 20])
  expect(step).toHaveBeenCalledTimes(3)
})

test.each(['gone', 'disabled'])('a button that is %s by the end of its motion does nothing', async (how) => {
  const ask = jest.fn()
  const { rerender } = render(<Button action={ask} />)
  tap()
  await pass(50)
  rerender(how === 'gone' ? <></> : <Button action={ask} disabled />)
  await pass(1000)
  expect(ask).not.toHaveBeenCalled()
})

test('a button that was hidden during its motion can be pressed when it is back', async () => {
  const ask = jest.fn()
  const scene = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Button action={ask} />
    </Activity>
  )
  const { rerender } = render(scene('visible'))
  tap()
  await pass(50)
  rerender(scene('hidden'))
  await pass(1000)
  rerender(scene('visible'))
  await tapAt([0])
  expect(ask).toHaveBeenCalledTimes(1)
})
