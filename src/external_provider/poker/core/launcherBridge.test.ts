import { StaticKey } from './StaticKey'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'

test('the launcher receives a request immediately, with the current orientation', () => {
  const onMessage = jest.fn()
  ExternalBroadcaster.communicateToOperator('openWindowLink', 'lost')
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', onMessage)
  StaticKey.ORIENTATION_TYPE = 'l'
  ExternalBroadcaster.communicateToOperator('updateGameBgBackDrop', '', '#00000080')
  expect(onMessage.mock.calls).toEqual([
    [
      {
        gameType: 'poker',
        navigationType: 'updateGameBgBackDrop',
        navigateLink: '',
        orientationType: 'l',
        otherData: '#00000080',
      },
    ],
  ])
})
