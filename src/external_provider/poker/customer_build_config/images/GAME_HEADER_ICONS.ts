/** The window layouts of desktop builds have names and no pictures. */
export const GAME_HEADER_ICONS = { tile: {}, fullSize: {}, standard: {}, cascade: {} }
