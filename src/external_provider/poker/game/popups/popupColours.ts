/** Outline of what is active; it is seen on the dark popups. */
export const FOCUS = '#9A4FC9'
/** Purple surfaces would lose their edge there. */
export const PURPLE_OUTLINE = '#A95BD6'
