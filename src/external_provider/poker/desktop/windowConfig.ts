/** What a window shows. Its address and, but for a table, its name are this word. */
export type WindowKind = 'game' | 'tournament_details' | 'settings_lobby' | 'external'

const aspectRatio = 1.3694721826

/** Sizes of the windows at a desk. */
export const windowConfig = {
  /** Width by height of what a table window shows. */
  aspectRatio,
  /** Width by height of a table window with its frame, when it is arranged or kept in shape. */
  resizeRatio: 1.2424242424242424,
  windowSize: {
    game: { w: 820, h: 820 / aspectRatio },
    tournament_details: { w: 1200, h: 728 },
    external: { w: 1200, h: 728 },
    settings_lobby: { w: 740, h: 635 },
  } satisfies Record<WindowKind, { w: number; h: number }>,
}
