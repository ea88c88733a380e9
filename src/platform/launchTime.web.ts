/** Returns the milliseconds since the player opened the page, which includes the time to load the app. */
export const getMsSinceLaunch = () => performance.now()
