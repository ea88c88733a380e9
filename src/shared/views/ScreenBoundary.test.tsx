import { fireEvent, render, screen } from '@testing-library/react'
import { ScreenBoundary } from './ScreenBoundary'

test('a screen that throws is replaced, and can be rendered again', () => {
  for (const kind of ['error', 'warn'] as const) jest.spyOn(console, kind).mockImplementation()
  let isBroken = true
  const Table = () => {
    if (isBroken) throw new Error('no such seat')
    return 'the table'
  }
  const onFault = jest.fn()
  render(
    <ScreenBoundary onError={onFault} fallback={(anew) => <button onClick={anew}>Again</button>}>
      <Table />
    </ScreenBoundary>,
  )
  fireEvent.click(screen.getByText('Again'))
  expect(onFault).toHaveBeenCalledTimes(2)
  isBroken = false
  fireEvent.click(screen.getByText('Again'))
  expect(screen.getByText('the table')).toBeTruthy()
})
