import { StaticKey } from './StaticKey'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'

test('the launcher hears a request at once, with the layout that holds now', () => {
  const heard = jest.fn()
  ExternalBroadcaster.communicateToOperator('openWindowLink', 'lost')
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', heard)
  StaticKey.ORIENTATION_TYPE = 'l'
  ExternalBroadcaster.communicateToOperator('updateGameBgBackDrop', '', '#00000080')
  expect(heard.mock.calls).toEqual([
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
