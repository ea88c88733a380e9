import { StaticKey } from './StaticKey'

/** The entry of a style sheet for the layout on screen; what landscape lacks is taken from portrait. */
export function styleOf<Name extends string, Sheet extends Partial<Record<`p_${Name}`, unknown>>>(
  sheet: Sheet,
  name: Name,
): Sheet[`p_${Name}` & keyof Sheet] {
  const entries = sheet as Record<string, unknown>
  const found = entries[`${StaticKey.ORIENTATION_TYPE}_${name}`] ?? entries[`p_${name}`]
  return found as Sheet[`p_${Name}` & keyof Sheet]
}
