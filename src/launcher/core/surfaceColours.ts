/** Colours of the panels, buttons and fields that the launcher shows on its background images. */
export const surfaceColours = {
  popup: '#1A1226',
  border: '#4A3768',
  quietButton: '#3B2B55',
  /** Outline that makes a purple button stand out from a dark background. */
  buttonOutline: '#A95BD6',
  /** Light background for purple content, which would be invisible on dark colours. */
  tint: '#DDCBEF',
  /** Colours of a focused field: its border, a ring that widens the border without moving the text, and the caret. */
  focus: '#B46BE0',
  focusRing: 'inset 0px 0px 0px 0.5px #B46BE0',
  caret: '#C79BE3',
  backdrop: '#000000B3',
} as const
