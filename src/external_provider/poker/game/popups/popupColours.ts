/** Outline of purple buttons, which are hard to see on dark popups without it. */
export const PURPLE_OUTLINE = '#A95BD6'
