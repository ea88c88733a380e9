import { StaticKey } from './StaticKey'

/**
 * The entry of a style sheet for the layout on screen: "p_container" in portrait, "l_container" in landscape,
 * with the colour theme's own entry first. What a desk lacks is taken
 * from landscape, and what landscape lacks from portrait.
 */
export function styleOf<Name extends string, Sheet extends Partial<Record<`p_${Name}`, unknown>>>(
  sheet: Sheet,
  name: Name,
): Sheet[`p_${Name}` & keyof Sheet] {
  const entries = sheet as Record<string, unknown>
  const layout = `${StaticKey.ORIENTATION_TYPE}_${name}`
  const found =
    entries[layout + StaticKey.THEME_TYPE] ?? entries[layout] ?? inLandscape(entries, name) ?? entries[`p_${name}`]
  return found as Sheet[`p_${Name}` & keyof Sheet]
}

/** A desk has most of its views from the phone that lies on its side. */
const inLandscape = (entries: Record<string, unknown>, name: string) =>
  StaticKey.ORIENTATION_TYPE === 'd' && StaticKey.IS_LANDSCAPE ? entries[`l_${name}`] : undefined
