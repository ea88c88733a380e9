import { fireEvent, render, screen } from '@testing-library/react'
import { ScreenBoundary } from './ScreenBoundary'

test('a screen that throws is replaced, and can be rendered again', () => {
  jest.spyOn(console, 'error').mockImplementation()
  let isBroken = true
  const Table = () => {
    if (isBroken) throw new Error('no such seat')
    return 'the table'
  }
  const onError = jest.fn()
  render(
    <ScreenBoundary onError={onError} fallback={(retry) => <button onClick={retry}>Again</button>}>
      <Table />
    </ScreenBoundary>,
  )
  fireEvent.click(screen.getByText('Again'))
  expect(onError).toHaveBeenCalledTimes(2)
  isBroken = false
  fireEvent.click(screen.getByText('Again'))
  expect(screen.getByText('the table')).toBeTruthy()
})
