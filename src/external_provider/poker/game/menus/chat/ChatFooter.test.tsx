import { act, fireEvent, render, screen } from '@testing-library/react'
import { QUICK_REPLY_LIST } from './QUICK_REPLY_LIST'
import { StaticKey } from '#poker/core/StaticKey'
import { ChatFooter } from './ChatFooter'

test('a quick reply is sent only once on a double tap, and can be sent again later', async () => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
  const sendMessage = jest.fn(() => new Promise<void>((resolve) => setTimeout(resolve, 50)))
  render(<ChatFooter isMute={false} sendMessage={sendMessage} />)
  const phrase = screen.getByText(QUICK_REPLY_LIST[0]!.value[0]!)
  for (const wait of [200, 1000, 0]) {
    fireEvent.click(phrase)
    await act(() => jest.advanceTimersByTimeAsync(wait))
  }
  expect(sendMessage).toHaveBeenCalledTimes(2)
})
