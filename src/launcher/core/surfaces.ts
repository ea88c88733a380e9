/** Grounds and outlines of what the launcher lays over its pictures. */
export const surfaces = {
  popup: '#1A1226',
  border: '#4A3768',
  quietButton: '#3B2B55',
  /** Keeps a purple button apart from a dark ground. */
  buttonOutline: '#A95BD6',
  /** Lies under purple, which cannot be seen on the dark. */
  tint: '#DDCBEF',
  /** Outline of the field that takes the typing, what makes it half a point wider without moving a letter, and the caret. */
  focus: '#B46BE0',
  focusRing: 'inset 0px 0px 0px 0.5px #B46BE0',
  caret: '#C79BE3',
  veil: '#000000B3',
} as const
