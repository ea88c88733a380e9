// Unused in this build, but available to all parts of the launcher.

import { getURLParams } from '#shared/gameUrl'

type Row = Record<string, string | number>

/** Helpers for lists and URLs. */
export class MiscService {
  static getURLParams = getURLParams

  static copyArr = <One>(list: readonly One[]) => [...list]

  /** Sorts by one field; equal rows keep their order. With `copy`, leaves the original list unchanged. */
  static async sortBy<One extends Row>(list: One[], field: keyof One & string, ascending = true, copy = false) {
    return MiscService.specialSort(copy ? MiscService.copyArr(list) : list, [field, ascending])
  }

  /** Sorts in place by several fields. A later field only counts if two rows are equal in all earlier ones. */
  static async specialSort<One extends Row>(
    list: One[],
    ...criteria: [field: keyof One & string, ascending: boolean][]
  ) {
    return list.sort((one, other) => {
      for (const [field, ascending] of criteria) {
        const [a, b] = [one[field], other[field]]
        if (a !== undefined && b !== undefined && a !== b) return a < b === ascending ? -1 : 1
      }
      return 0
    })
  }
}
