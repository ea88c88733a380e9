import { act, render, screen } from '@testing-library/react'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { CustomCommonLoader } from './CustomCommonLoader'

test('the "Loading..." overlay stays until the next event, and an event without data hides it', () => {
  render(<CustomCommonLoader />)
  const emitOptions = (options: object) =>
    act(() => void StaticKey.GLOBAL_EMITTER.emit(LauncherEventNames.SHOW_HIDE_LOADER, options))
  emitOptions({ show: true })
  expect(screen.queryByText('Loading...')).toBeTruthy()
  emitOptions({})
  expect(screen.queryByText('Loading...')).toBeNull()
})
