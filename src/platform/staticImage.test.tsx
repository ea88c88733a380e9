import { fireEvent, render } from '@testing-library/react'
import { StaticImage } from './staticImage'

test('an image that failed to load is hidden, and loaded again after a pause or when the network is back', () => {
  jest.useFakeTimers()
  const { container, unmount } = render(<StaticImage source={{ uri: 'logo.png' }} resizeMode="contain" />)
  const image = container.querySelector('img')!
  const setUrl = jest.spyOn(image, 'src', 'set')
  fireEvent.error(image)
  expect(image.style.visibility).toBe('hidden')
  fireEvent(window, new Event('online'))
  expect(setUrl).toHaveBeenCalledTimes(1)
  fireEvent.error(image)
  jest.advanceTimersByTime(3000)
  expect(setUrl).toHaveBeenCalledTimes(2)
  fireEvent.load(image)
  expect(image.style.visibility).toBe('')

  fireEvent.error(image)
  unmount()
  jest.advanceTimersByTime(3000)
  expect(setUrl).toHaveBeenCalledTimes(2)
})
