/** Milliseconds since the player has opened the page: its program is there later. */
export const sinceOpening = () => performance.now()
