/** The current layout of a layer. `ORIENTATION_TYPE` is "p" for portrait, "l" for landscape or "d" for desktop. */
type Layout = { ORIENTATION_TYPE: string; IS_LANDSCAPE: boolean; THEME_TYPE?: string }

/**
 * Creates a function that finds the entry of a style sheet for the current layout, such as "p_container" in portrait
 * and "l_container" in landscape. An entry for the colour theme takes precedence. If the layout has no entry, a wide
 * desktop window uses the landscape entry. All other layouts use the portrait entry.
 */
export const createStyleFinder =
  (layout: Layout) =>
  <Name extends string, Sheet extends Partial<Record<`p_${Name}`, unknown>>>(
    sheet: Sheet,
    name: Name,
  ): Sheet[`p_${Name}` & keyof Sheet] => {
    const { ORIENTATION_TYPE, IS_LANDSCAPE, THEME_TYPE = '' } = layout
    const entries = sheet as Record<string, unknown>
    const layoutKey = `${ORIENTATION_TYPE}_${name}`
    const landscapeEntry = ORIENTATION_TYPE === 'd' && IS_LANDSCAPE ? entries[`l_${name}`] : undefined
    const found = entries[layoutKey + THEME_TYPE] ?? entries[layoutKey] ?? landscapeEntry ?? entries[`p_${name}`]
    return found as Sheet[`p_${Name}` & keyof Sheet]
  }
