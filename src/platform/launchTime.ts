const openedAt = Date.now()

/** Returns the milliseconds since the player opened the app. */
export const getMsSinceLaunch = () => Date.now() - openedAt
