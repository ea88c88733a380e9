import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { vacantSeat } from '#poker/services/table/players'
import type { TableEvents } from '#poker/services/table/TableEvents'
import { EventEmitter } from '#shared/EventEmitter'
import { GeoLocationService } from './GeoLocationService'
import { takeSeatAction } from './takeSeatAction'

const seat = { tableIndex: 4, seatModel: { ...vacantSeat(), isTakeSeat: true } }
const AT_HOME = { latitude: 12.5, longitude: -3 }

afterEach(() => MultiClickHandler.getInstance().disable())

function tableThat(geoRestriction: boolean) {
  const table = Object.assign(new EventEmitter<TableEvents>(), { boardModel: { geoRestriction } })
  const heard = jest.fn()
  table.on('takeSeatAction', heard)
  table.on('showGameCommonPopup', heard)
  return { table, heard }
}
const settled = () => new Promise(setImmediate)

test.each([
  [false, null, [true, 4, { latitude: '', longitude: '', isPermissionDenied: false }]],
  [true, AT_HOME, [true, 4, { latitude: '12.5', longitude: '-3', isPermissionDenied: false }]],
  [true, null, [16, true]],
])('restricted %p, found at %p', async (isRestricted, position, expected) => {
  const { table, heard } = tableThat(isRestricted)
  takeSeatAction(table, seat, () =>
    GeoLocationService.geoLocationInit(() =>
      Promise.resolve(position ? { code: 1, cordinates: position } : { code: 2 }),
    ),
  )
  await settled()
  expect(heard.mock.calls).toEqual([expected])
  if (isRestricted) expect(StaticKey.GEO_COORDINATES.isPermissionDenied).toBe(!position)
})

test('while one seat is being asked for, a tap on another does nothing', async () => {
  const { table, heard } = tableThat(false)
  takeSeatAction(table, seat)
  takeSeatAction(table, { ...seat, tableIndex: 2 })
  await settled()
  expect(heard).toHaveBeenCalledTimes(1)
})
