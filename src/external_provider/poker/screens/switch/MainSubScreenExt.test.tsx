import { act, fireEvent, render, screen } from '@testing-library/react'
import { StaticKey } from '#poker/core/StaticKey'
import { MainSubScreenExt } from './MainSubScreenExt'

test('a tournament screen that crashes offers a way back to the lobby', async () => {
  await StaticKey.languageChangeUpdate()
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation()
  const onScreenChange = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('changeScreenEvent', onScreenChange)
  const throwError = () => {
    throw new Error('no such tournament')
  }
  const brokenTournament = new Proxy({}, { get: throwError })
  render(
    <MainSubScreenExt
      screenName="tournamentDetails"
      tournamentDetails={brokenTournament}
      onLayoutChange={jest.fn()}
      onScreenChange={onScreenChange}
      onSessionExpiry={jest.fn()}
    />,
  )
  expect(screen.getByText('Something Went Wrong Please Try Again')).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: 'Back to lobby' }))
  act(() => jest.runAllTimers())
  expect(onScreenChange).toHaveBeenCalledWith({ screenName: 'lobby' })
})
