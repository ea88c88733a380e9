import { StaticKey } from '#poker/core/StaticKey'
import type { GeoResult } from '#shared/callGeolocation'
import { callLocationPermission } from './callLocationPermission'

const HERE = { latitude: 54, longitude: -3 }

test.each([
  ['is given', false, HERE, { isDone: true, isDenied: false, settings: 0 }],
  ['is given after a refusal', true, HERE, { isDone: true, isDenied: false, settings: 0 }],
  ['is refused for the first time', false, null, { isDone: false, isDenied: true, settings: 0 }],
  ['is refused again', true, null, { isDone: true, isDenied: true, settings: 1 }],
])('a position that %s', async (_how, wasDenied, position, { isDone, isDenied, settings }) => {
  StaticKey.GEO_COORDINATES.isPermissionDenied = wasDenied
  const openSettings = jest.fn()
  const locate = async (): Promise<GeoResult> => (position ? { code: 1, cordinates: position } : { code: 2 })
  expect(await callLocationPermission(locate, openSettings)).toBe(isDone)
  expect(StaticKey.GEO_COORDINATES.isPermissionDenied).toBe(isDenied)
  expect(openSettings).toHaveBeenCalledTimes(settings)
})
