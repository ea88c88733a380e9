import { StaticKey } from '#poker/core/StaticKey'
import { callGeolocation, type GeoResult } from '#shared/callGeolocation'

export type SeatGeoLocation = { latitude: string; longitude: string; isPermissionDenied: boolean }

/** Gets the player's location for tables with regional restrictions. The server decides who may play. */
export const GeoLocationService = {
  geoLocationInit: async (locate: () => Promise<GeoResult> = callGeolocation): Promise<SeatGeoLocation> => {
    const { cordinates: position } = await locate()
    // The location popup reads this flag, and opens the phone's settings if the player denies access again.
    StaticKey.GEO_COORDINATES.isPermissionDenied = !position
    return {
      latitude: position ? String(position.latitude) : '',
      longitude: position ? String(position.longitude) : '',
      isPermissionDenied: !position,
    }
  },
}
