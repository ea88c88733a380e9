// Not `Date.now()`, because the player may correct the phone's clock while the app starts.
const openedAt = performance.now()

/** Returns the milliseconds since the player opened the app. */
export const getMsSinceLaunch = () => performance.now() - openedAt
