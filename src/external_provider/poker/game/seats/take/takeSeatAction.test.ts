import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { createSeatModel } from '#poker/services/table/players'
import type { TableEvents } from '#poker/services/table/TableEvents'
import { EventEmitter } from '#shared/EventEmitter'
import { GeoLocationService } from './GeoLocationService'
import { takeSeatAction } from './takeSeatAction'

const seat = { tableIndex: 4, seatModel: { ...createSeatModel(), isTakeSeat: true } }
const HOME_LOCATION = { latitude: 12.5, longitude: -3 }

afterEach(() => MultiClickHandler.getInstance().disable())

function createTable(geoRestriction: boolean) {
  const table = Object.assign(new EventEmitter<TableEvents>(), { boardModel: { geoRestriction } })
  const onEvent = jest.fn()
  table.on('takeSeatAction', onEvent)
  table.on('showGameCommonPopup', onEvent)
  return { table, onEvent }
}
const flushPromises = () => new Promise(setImmediate)

test.each([
  [false, null, [true, 4, { latitude: '', longitude: '', isPermissionDenied: false }]],
  [true, HOME_LOCATION, [true, 4, { latitude: '12.5', longitude: '-3', isPermissionDenied: false }]],
  [true, null, [16, true]],
])(
  'a tap on a free seat requests the seat or the location permission: restricted table %p, location %p',
  async (isRestricted, position, expected) => {
    const { table, onEvent } = createTable(isRestricted)
    takeSeatAction(table, seat, () =>
      GeoLocationService.geoLocationInit(() =>
        Promise.resolve(position ? { code: 1, cordinates: position } : { code: 2 }),
      ),
    )
    await flushPromises()
    expect(onEvent.mock.calls).toEqual([expected])
    if (isRestricted) expect(StaticKey.GEO_COORDINATES.isPermissionDenied).toBe(!position)
  },
)

test('a tap on a free seat is ignored while another seat is being requested', async () => {
  const { table, onEvent } = createTable(false)
  takeSeatAction(table, seat)
  takeSeatAction(table, { ...seat, tableIndex: 2 })
  await flushPromises()
  expect(onEvent).toHaveBeenCalledTimes(1)
})
