/** A browser plays on by itself. */
export const outliveFaults = () => {}
