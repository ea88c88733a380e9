import { StaticKey } from '#poker/core/StaticKey'
import type { EventEmitter } from '#shared/EventEmitter'
import { HeaderTopic } from './HeaderTopic'

const bus: EventEmitter = StaticKey.GLOBAL_EMITTER
const tournament = { tournamentName: 'Satellite', tournamentId: 812, tournamentDesc: 'Into the final' }
let emittedEvents: unknown[][]

beforeEach(() => {
  void StaticKey.languageChangeUpdate()
  emittedEvents = []
  for (const name of ['changeScreenEvent', 'openBlindStructure', 'showSatellitePage'])
    bus.on(name, (value: unknown) => emittedEvents.push([name, value]))
})
afterEach(() => bus.removeAllListeners())

test.each([
  ['Blind Structure', 'openBlindStructure'],
  ['Satellite', 'showSatellitePage'],
  ['Flight Tour', 'showSatellitePage'],
])('the back arrow first closes the overlay "%s", then leaves for the lobby', (title, event) => {
  const header = new HeaderTopic(tournament as never)
  header.setHeaderTopic(title)
  expect(header.view.current).toMatchObject({ headerTopic: title, headerID: 812, tourneyDesc: '' })
  header.goBack()
  header.setHeaderTopic('Satellite', 812, 'Into the final')
  header.goBack()
  expect(emittedEvents).toEqual([
    [event, false],
    ['changeScreenEvent', { screenName: 'lobby' }],
  ])
})
