/** A browser's own zoom is the player's affair; its library cannot be changed either. */
export {}
