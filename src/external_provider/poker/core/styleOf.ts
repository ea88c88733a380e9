import { StaticKey } from './StaticKey'

/**
 * The entry of a style sheet for the layout on screen: "p_container" in portrait, "l_container" in landscape,
 * with the colour theme's own entry first. What landscape lacks is taken from portrait.
 */
export function styleOf<Name extends string, Sheet extends Partial<Record<`p_${Name}`, unknown>>>(
  sheet: Sheet,
  name: Name,
): Sheet[`p_${Name}` & keyof Sheet] {
  const entries = sheet as Record<string, unknown>
  const layout = `${StaticKey.ORIENTATION_TYPE}_${name}`
  const found = entries[layout + StaticKey.THEME_TYPE] ?? entries[layout] ?? entries[`p_${name}`]
  return found as Sheet[`p_${Name}` & keyof Sheet]
}
