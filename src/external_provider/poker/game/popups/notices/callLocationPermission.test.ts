import { StaticKey } from '#poker/core/StaticKey'
import type { GeoResult } from '#shared/callGeolocation'
import { callLocationPermission } from './callLocationPermission'

const HERE: GeoResult = { code: 1, cordinates: { latitude: 54, longitude: -3 } }

test.each<[string, boolean, GeoResult, object, settings: number]>([
  ['is given', false, HERE, { isDone: true, isDenied: false }, 0],
  ['is given after a refusal', true, HERE, { isDone: true, isDenied: false }, 0],
  ['is refused for the first time', false, { code: 2 }, { isDone: false, isDenied: true }, 0],
  ['is refused again', true, { code: 2 }, { isDone: true, isDenied: true }, 1],
  ['is not found after a refusal', true, { code: 10 }, { isDone: false, isDenied: true }, 0],
])('a position that %s', async (_how, wasDenied, result, after, settings) => {
  StaticKey.GEO_COORDINATES.isPermissionDenied = wasDenied
  const openSettings = jest.fn()
  const isDone = await callLocationPermission(async () => result, openSettings)
  expect({ isDone, isDenied: StaticKey.GEO_COORDINATES.isPermissionDenied }).toEqual(after)
  expect(openSettings).toHaveBeenCalledTimes(settings)
})
