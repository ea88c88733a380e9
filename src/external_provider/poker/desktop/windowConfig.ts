/** The type of a window. Also the `module` in the window's URL and, except for tables, the window's name. */
export type WindowKind = 'game' | 'tournament_details' | 'settings_lobby' | 'external'

const aspectRatio = 1.3694721826

/** Sizes of the desktop windows. */
export const windowConfig = {
  /** Aspect ratio (width / height) of a table window's content. */
  aspectRatio,
  /** Aspect ratio (width / height) of a table window with its frame, for arranging and resizing. */
  resizeRatio: 1.2424242424242424,
  windowSize: {
    game: { w: 820, h: 820 / aspectRatio },
    tournament_details: { w: 1200, h: 728 },
    external: { w: 1200, h: 728 },
    settings_lobby: { w: 740, h: 635 },
  } satisfies Record<WindowKind, { w: number; h: number }>,
}
