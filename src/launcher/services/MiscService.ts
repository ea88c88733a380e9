// Nobody calls this class in this build. Any part of the launcher may.

import { getURLParams } from '#shared/gameUrl'

type Row = Record<string, string | number>

/** Small helpers for lists and addresses. */
export class MiscService {
  static getURLParams = getURLParams

  /** A new list with the same elements. */
  static copyArr = <One>(list: readonly One[]) => [...list]

  /** Sorts by one field; equal rows keep their order. With `copy` the list itself stays as it was. */
  static async sortBy<One extends Row>(list: One[], field: keyof One & string, ascending = true, copy = false) {
    return MiscService.specialSort(copy ? MiscService.copyArr(list) : list, [field, ascending])
  }

  /** Sorts in place by the first field in which two rows differ. */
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
