import type { LobbyCategory } from '#poker/core/lobbyModel'
import { getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type { MenuEntry, MenuTab } from '#poker/services/protocol/lobbyMessages'

/** The lobby's main categories, each with tabs ("MIDDLE") and filter chips ("SUB"). */

const byPosition = (a: LobbyCategory, b: LobbyCategory) => a.position - b.position

const toLobbyCategory = (entry: MenuTab, type: LobbyCategory['type'], index: number): LobbyCategory => ({
  id: toNumber(entry.id),
  dataKey: toNumber(entry.filterType),
  index,
  title: toText(entry.title),
  type,
  imageUrl: toText(entry.imageUrl),
  position: toNumber(entry.position),
  // Filter chips start unselected, because only the player selects them.
  highlight: type !== 'SUB' && !!entry.active,
  shimmer: false,
})

/** Converts the server's categories, where `subCategories` are the tabs and `subTabCategories` are the filter chips. */
export const toLobbyCategories = (menuList: MenuEntry[] | null | undefined): LobbyCategory[] =>
  getNonNullValues(menuList)
    .map((entry) => ({
      ...toLobbyCategory(entry, 'MAIN', toNumber(entry.position)),
      middleCategories: getNonNullValues(entry.subCategories)
        .map((tab, index) => toLobbyCategory(tab, 'MIDDLE', index))
        .sort(byPosition),
      subCategories: getNonNullValues(entry.subTabCategories)
        .map((chip, index) => toLobbyCategory(chip, 'SUB', index))
        .sort(byPosition),
    }))
    .sort(byPosition)

/** Returns the category without its highlight, but doesn't change the original. */
const withoutHighlight = (category: LobbyCategory) =>
  category.highlight ? { ...category, highlight: false } : category

/** Returns the list of categories with this main category selected. */
export const updateCategoryHighlightData = (main: LobbyCategory): LobbyCategory[] =>
  (StaticKey.PROFILE_INFO_DATA?.categories ?? []).map((category) =>
    category.index === main.index
      ? { ...category, highlight: true, subCategories: main.subCategories }
      : withoutHighlight(category),
  )

/**
 * Selects a tab, or sets a filter chip's `highlight` to the opposite of `selection.highlight`. Changes only the list of
 * categories, not the selection in `StaticKey`.
 */
export function updateSubCategoryHighlightData(selection: LobbyCategory) {
  const profile = StaticKey.PROFILE_INFO_DATA
  const main = profile?.categories.find(({ highlight }) => highlight)
  if (!profile || !main) return
  const isTab = selection.type === 'MIDDLE'
  const key = isTab ? 'middleCategories' : 'subCategories'
  const isSelected = isTab || !selection.highlight
  const list = (main[key] ?? []).map((category) =>
    category.index === selection.index ? { ...category, highlight: isSelected } : withoutHighlight(category),
  )
  // Change the filter chips in place, because the store also references the selected one.
  if (isTab) for (const chip of main.subCategories ?? []) chip.highlight = false
  profile.categories = profile.categories.map((category) =>
    category.index === main.index ? { ...category, [key]: list } : withoutHighlight(category),
  )
}
