export type Position = { latitude: number; longitude: number }
export type Place = { country: string; state: string }

/** "blocked" means that the system won't ask the player again. */
export type PermissionResult = 'granted' | 'denied' | 'blocked'

/** Reason why the player's position is unknown. */
export type LocationError = 'refused' | 'unavailable' | 'settings' | 'timeout' | 'other'

export type Locator = {
  checkPermission: () => Promise<PermissionResult>
  requestPermission: () => Promise<PermissionResult>
  /**
   * Finds the player's current position. An exact position takes longer. The timeout starts once the player has
   * answered the permission prompt.
   */
  findPosition: (isExact: boolean, timeoutMs: number) => Promise<Position | LocationError>
  /**
   * Looks up the country and state of a position on the device, in the player's language. Returns undefined if the
   * device can't determine both.
   */
  lookUpPlace: (position: Position) => Promise<Place | undefined>
}
