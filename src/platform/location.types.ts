export type Position = { latitude: number; longitude: number }
export type Place = { country: string; state: string }

/** "blocked" is a player whom the system asks no more. */
export type PermissionResult = 'granted' | 'denied' | 'blocked'

/** Why there is no position. */
export type PositionFault = 'refused' | 'unavailable' | 'settings' | 'late' | 'other'

export type Locator = {
  checkPermission: () => Promise<PermissionResult>
  requestPermission: () => Promise<PermissionResult>
  /** One new position; an exact one takes longer. The time begins when the player has allowed it. */
  position: (isExact: boolean, timeLimit: number) => Promise<Position | PositionFault>
  /** What the device itself knows of a position; nothing where it knows no place. */
  placeOf: (position: Position) => Promise<Place | undefined>
}
