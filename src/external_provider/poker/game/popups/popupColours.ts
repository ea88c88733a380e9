/** Purple surfaces would lose their edge on the dark popups. */
export const PURPLE_OUTLINE = '#A95BD6'
