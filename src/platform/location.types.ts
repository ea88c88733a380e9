export type Position = { latitude: number; longitude: number }
export type Place = { country: string; state: string }

/** "blocked" means that the system won't ask the player again. */
export type PermissionResult = 'granted' | 'denied' | 'blocked'

/** Reason why the player's position is unknown. */
export type LocationError = 'refused' | 'unavailable' | 'settings' | 'late' | 'other'

export type Locator = {
  checkPermission: () => Promise<PermissionResult>
  requestPermission: () => Promise<PermissionResult>
  /**
   * Finds the player's current position. An exact position takes longer. The time limit is in ms, and starts when the
   * player has given permission.
   */
  findPosition: (isExact: boolean, timeLimit: number) => Promise<Position | LocationError>
  /** Asks the device for the country and state of a position. Returns undefined if it doesn't know them. */
  lookUpPlace: (position: Position) => Promise<Place | undefined>
}
