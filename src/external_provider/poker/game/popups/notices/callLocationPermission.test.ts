import { StaticKey } from '#poker/core/StaticKey'
import type { GeoResult } from '#shared/callGeolocation'
import { callLocationPermission } from './callLocationPermission'

const FOUND_LOCATION: GeoResult = { code: 1, cordinates: { latitude: 54, longitude: -3 } }

test.each<[string, boolean, GeoResult, object, settings: number]>([
  ['closes the popup when the location is found', false, FOUND_LOCATION, { isDone: true, isDenied: false }, 0],
  [
    'closes the popup when the location is found after an earlier denial',
    true,
    FOUND_LOCATION,
    { isDone: true, isDenied: false },
    0,
  ],
  ['leaves the popup open after the first denial', false, { code: 2 }, { isDone: false, isDenied: true }, 0],
  ['opens the system settings after a second denial', true, { code: 2 }, { isDone: true, isDenied: true }, 1],
  ['leaves the popup open when no location is found', true, { code: 10 }, { isDone: false, isDenied: true }, 0],
])('the location permission request %s', async (_how, wasDenied, result, after, settings) => {
  StaticKey.GEO_COORDINATES.isPermissionDenied = wasDenied
  const openSettings = jest.fn()
  const isDone = await callLocationPermission(async () => result, openSettings)
  expect({ isDone, isDenied: StaticKey.GEO_COORDINATES.isPermissionDenied }).toEqual(after)
  expect(openSettings).toHaveBeenCalledTimes(settings)
})
