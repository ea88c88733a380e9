import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { bringNextTurn, bringTurnForward } from './turnWindows'

test('a second turn waits until the player has acted at the first table, but not for one without a window', () => {
  const [heron, osprey, putOff] = [1, 2, 3].map((roomId) => ({ roomId, timerActive: true }) as ActiveTableModel)
  StaticKey.ACTIVE_TABLES_DATA = [heron!, osprey!, putOff!]
  jest.spyOn(OpenWindow, 'isTableOpen').mockImplementation((table) => table !== putOff)
  const shown: string[] = []
  jest.spyOn(OpenWindow, 'foucsBrowser').mockImplementation((name) => {
    if (name) shown.push(name)
    return undefined
  })

  osprey!.timerActive = false
  bringTurnForward('game?1')
  osprey!.timerActive = true
  bringTurnForward('game?2')
  bringNextTurn()
  expect(shown).toEqual(['game?1'])

  heron!.timerActive = false
  bringNextTurn()
  bringNextTurn()
  expect(shown).toEqual(['game?1', 'game?2'])
})
