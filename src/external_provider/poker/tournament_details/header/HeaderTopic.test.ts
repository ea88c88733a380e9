import { StaticKey } from '#poker/core/StaticKey'
import { HeaderTopic } from './HeaderTopic'

const bus = StaticKey.GLOBAL_EMITTER
const tournament = { tournamentName: 'Satellite', tournamentId: 812, tournamentDesc: 'Into the final' }
let went: unknown[][]

beforeEach(() => {
  void StaticKey.languageChangeUpdate()
  went = []
  for (const name of ['changeScreenEvent', 'openBlindStructure', 'showSatellitePage'])
    bus.on(name, (value: unknown) => went.push([name, value]))
})
afterEach(() => bus.removeAllListeners())

test.each([
  ['Blind Structure', 'openBlindStructure'],
  ['Satellite', 'showSatellitePage'],
  ['Flight Tour', 'showSatellitePage'],
])('over "%s" the arrow closes it, then it leaves', (title, event) => {
  const header = new HeaderTopic(tournament as never)
  header.setHeaderTopic(title)
  expect(header.view.current).toMatchObject({ headerTopic: title, headerID: 812, tourneyDesc: '' })
  header.goBack()
  header.setHeaderTopic('Satellite', 812, 'Into the final')
  header.goBack()
  expect(went).toEqual([
    [event, false],
    ['changeScreenEvent', { screenName: 'lobby' }],
  ])
})
