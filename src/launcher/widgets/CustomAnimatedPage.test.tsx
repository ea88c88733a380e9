import { render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { DrawnAhead } from '#platform/drawnAhead'
import { CustomAnimatedPage } from './CustomAnimatedPage'

test('a page that is drawn ahead stays out of sight and waits; then it comes in, once', () => {
  jest.useFakeTimers()
  const animate = jest.spyOn(Element.prototype, 'animate').mockReturnValue({ cancel: () => {} } as Animation)
  const page = (isShown: boolean, movement = 'open') => (
    <DrawnAhead isShown={isShown}>
      <CustomAnimatedPage movement={movement}>
        <Text role="heading">Login</Text>
      </CustomAnimatedPage>
    </DrawnAhead>
  )
  const { rerender } = render(page(false))
  expect([screen.queryByRole('heading'), animate.mock.calls.length]).toEqual([null, 0])
  const drawn = screen.getByText('Login')

  rerender(page(true))
  expect([screen.getByRole('heading'), animate.mock.calls.length]).toEqual([drawn, 1])
  rerender(page(true, 'close'))
  expect(animate).toHaveBeenCalledTimes(1)
})
