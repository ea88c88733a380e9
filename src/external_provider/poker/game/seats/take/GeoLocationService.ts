import { StaticKey } from '#poker/core/StaticKey'
import { callGeolocation, type GeoResult } from '#shared/callGeolocation'

export type SeatGeoLocation = { latitude: string; longitude: string; isPermissionDenied: boolean }

/** Where the player is, for tables that may not be played everywhere; whether he may play there the server decides. */
export const GeoLocationService = {
  geoLocationInit: async (locate: () => Promise<GeoResult> = callGeolocation): Promise<SeatGeoLocation> => {
    const { cordinates: position } = await locate()
    // The popup that asks for the permission leads to the phone's settings after a refusal.
    StaticKey.GEO_COORDINATES.isPermissionDenied = !position
    return {
      latitude: position ? String(position.latitude) : '',
      longitude: position ? String(position.longitude) : '',
      isPermissionDenied: !position,
    }
  },
}
