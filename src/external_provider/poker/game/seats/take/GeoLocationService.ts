import { StaticKey } from '#poker/core/StaticKey'
import { currentPosition, type Position } from '#platform/location'

export type SeatGeoLocation = { latitude: string; longitude: string; isPermissionDenied: boolean }

/** Where the player is, for tables that may not be played everywhere; whether he may play there the server decides. */
export const GeoLocationService = {
  geoLocationInit: async (locate: () => Promise<Position | null> = currentPosition): Promise<SeatGeoLocation> => {
    const position = await locate().catch(() => null)
    // The popup that asks for the permission leads to the phone's settings after a refusal.
    StaticKey.GEO_COORDINATES.isPermissionDenied = !position
    return {
      latitude: position ? String(position.latitude) : '',
      longitude: position ? String(position.longitude) : '',
      isPermissionDenied: !position,
    }
  },
}
