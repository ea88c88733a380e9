import { fireEvent, render } from '@testing-library/react'
import { StaticImage } from './staticImage'

test('an image that failed to load is hidden, and loaded again after a pause or when the network is back', () => {
  jest.useFakeTimers()
  const { container, unmount } = render(<StaticImage source={{ uri: 'logo.png' }} resizeMode="contain" />)
  const picture = container.querySelector('img')!
  const asked = jest.spyOn(picture, 'src', 'set')
  fireEvent.error(picture)
  expect(picture.style.visibility).toBe('hidden')
  fireEvent(window, new Event('online'))
  expect(asked).toHaveBeenCalledTimes(1)
  fireEvent.error(picture)
  jest.advanceTimersByTime(3000)
  expect(asked).toHaveBeenCalledTimes(2)
  fireEvent.load(picture)
  expect(picture.style.visibility).toBe('')

  fireEvent.error(picture)
  unmount()
  jest.advanceTimersByTime(3000)
  expect(asked).toHaveBeenCalledTimes(2)
})
