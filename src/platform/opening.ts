const openedAt = Date.now()

/** Milliseconds since the player has opened the app. */
export const sinceOpening = () => Date.now() - openedAt
