import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { PreRendered } from '#platform/preRendered'
import { ViewState } from '#shared/ViewState'
import { CustomAnimatedPage } from './CustomAnimatedPage'

test('a pre-rendered page stays hidden until it is shown, then slides in once', () => {
  jest.useFakeTimers()
  const animate = jest.spyOn(Element.prototype, 'animate').mockReturnValue({ cancel: () => {} } as Animation)
  const shown = new ViewState(false)
  const createPage = (movement: string) => (
    <PreRendered shown={shown}>
      <CustomAnimatedPage movement={movement}>
        <Text role="heading">Login</Text>
      </CustomAnimatedPage>
    </PreRendered>
  )
  const { rerender } = render(createPage('open'))
  expect([screen.queryByRole('heading'), animate.mock.calls.length]).toEqual([null, 0])
  const heading = screen.getByText('Login')

  act(() => {
    shown.show(true)
    expect(animate).toHaveBeenCalledTimes(1)
  })
  expect([screen.getByRole('heading'), animate.mock.calls.length]).toEqual([heading, 1])
  rerender(createPage('close'))
  expect(animate).toHaveBeenCalledTimes(1)
})
