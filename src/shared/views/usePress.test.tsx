import { act, fireEvent, render, screen } from '@testing-library/react'
import { Activity } from 'react'
import { Pressable } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { type PressAction, usePress } from './usePress'

const ANIMATION_MS = 150
const RESPONSE_MS = 500

function Button({ action, disabled = false }: { action: PressAction; disabled?: boolean }) {
  const { onPress, pressStyle } = usePress(action, disabled)
  return (
    <AnimatedView style={pressStyle}>
      <Pressable role="button" disabled={disabled} onPress={onPress} />
    </AnimatedView>
  )
}

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const tapButton = () => fireEvent.click(screen.getByRole('button'))
const tapAtTimes = async (times: number[]) => {
  let now = 0
  for (const time of times) {
    await advanceTime(time - now)
    now = time
    tapButton()
  }
  await advanceTime(2000)
}

beforeEach(() => void jest.useFakeTimers())

test.each<[string, taps: number[], requests: number]>([
  ['a single tap', [0], 1],
  ['a second tap during the animation', [0, 100], 1],
  ['a second tap before the response', [0, 300], 1],
  ['a second tap 200 ms after the response', [0, ANIMATION_MS + RESPONSE_MS + 200], 1],
  ['a second tap 400 ms after the response', [0, ANIMATION_MS + RESPONSE_MS + 400], 2],
])('%s: taps at %j ms send %d request(s)', async (_case, taps, requests) => {
  const sendRequest = jest.fn(() => new Promise((resolve) => setTimeout(resolve, RESPONSE_MS)))
  render(<Button action={sendRequest} />)
  await tapAtTimes(taps)
  expect(sendRequest).toHaveBeenCalledTimes(requests)
})

test('a request can be sent again after the server has refused it, but not after it has accepted it', async () => {
  const responses = [false, true]
  const sendRequest = jest.fn(async () => responses.shift())
  render(<Button action={sendRequest} />)
  await tapAtTimes([0, 1000, 2000, 9000])
  expect(sendRequest).toHaveBeenCalledTimes(2)
})

test('a button whose action returns no promise can be pressed again after its animation', async () => {
  // Returns a boolean, like an action that only calls `emit`.
  const action: () => void = jest.fn(() => true)
  render(<Button action={action} />)
  await tapAtTimes([0, ANIMATION_MS + 10, 2 * ANIMATION_MS + 20])
  expect(action).toHaveBeenCalledTimes(3)
})

test.each(['removed', 'disabled'])('a button that is %s at the end of its animation does nothing', async (how) => {
  const sendRequest = jest.fn()
  const { rerender } = render(<Button action={sendRequest} />)
  tapButton()
  await advanceTime(50)
  rerender(how === 'removed' ? <></> : <Button action={sendRequest} disabled />)
  await advanceTime(1000)
  expect(sendRequest).not.toHaveBeenCalled()
})

test('a button that was hidden during its animation can be pressed when it is shown again', async () => {
  const sendRequest = jest.fn()
  const createScene = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Button action={sendRequest} />
    </Activity>
  )
  const { rerender } = render(createScene('visible'))
  tapButton()
  await advanceTime(50)
  rerender(createScene('hidden'))
  await advanceTime(1000)
  rerender(createScene('visible'))
  await tapAtTimes([0])
  expect(sendRequest).toHaveBeenCalledTimes(1)
})
