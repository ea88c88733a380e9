/** What a layer knows of its layout: "p" portrait, "l" landscape, "d" desk. */
type Layout = { ORIENTATION_TYPE: string; IS_LANDSCAPE: boolean; THEME_TYPE?: string }

/**
 * Finds the entry of a style sheet for the layout on screen: "p_container" in portrait, "l_container" in landscape, with
 * the colour theme's own entry first. What a desk lacks is taken from landscape, and what landscape lacks from portrait.
 */
export const styleFinder =
  (layout: Layout) =>
  <Name extends string, Sheet extends Partial<Record<`p_${Name}`, unknown>>>(
    sheet: Sheet,
    name: Name,
  ): Sheet[`p_${Name}` & keyof Sheet] => {
    const { ORIENTATION_TYPE, IS_LANDSCAPE, THEME_TYPE = '' } = layout
    const entries = sheet as Record<string, unknown>
    const own = `${ORIENTATION_TYPE}_${name}`
    const inLandscape = ORIENTATION_TYPE === 'd' && IS_LANDSCAPE ? entries[`l_${name}`] : undefined
    const found = entries[own + THEME_TYPE] ?? entries[own] ?? inLandscape ?? entries[`p_${name}`]
    return found as Sheet[`p_${Name}` & keyof Sheet]
  }
