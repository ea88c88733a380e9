import { fireEvent, render } from '@testing-library/react'
import { StillPicture } from './stillPicture'

test('a picture that did not come is no broken sign, and is asked for again as soon as there is a network', () => {
  jest.useFakeTimers()
  const { container, unmount } = render(<StillPicture source={{ uri: 'logo.png' }} resizeMode="contain" />)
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
