// Unused in this build, but available to all parts of the launcher.

import { getURLParams } from '#shared/gameUrl'

type Row = Record<string, string | number>

/** Helpers for lists and URLs. */
export class MiscService {
  static getURLParams = getURLParams

  static copyArr = <Item>(list: readonly Item[]) => [...list]

  /** Sorts by one field; equal rows keep their order. With `copy`, leaves the original list unchanged. */
  static async sortBy<Item extends Row>(list: Item[], field: keyof Item & string, ascending = true, copy = false) {
    return MiscService.specialSort(copy ? MiscService.copyArr(list) : list, [field, ascending])
  }

  /** Sorts in place by several fields. A later field only counts if two rows are equal in all earlier ones. */
  static async specialSort<Item extends Row>(
    list: Item[],
    ...criteria: [field: keyof Item & string, ascending: boolean][]
  ) {
    return list.sort((first, second) => {
      for (const [field, ascending] of criteria) {
        const [a, b] = [first[field], second[field]]
        if (a !== undefined && b !== undefined && a !== b) return a < b === ascending ? -1 : 1
      }
      return 0
    })
  }
}
