import type { LobbyCategory } from '#poker/core/lobbyModel'
import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type { MenuEntry, MenuTab } from '#poker/services/protocol/lobbyMessages'

/** The menu: main categories, the tabs of each ("MIDDLE") and its chips ("SUB"). */

const byPosition = (one: LobbyCategory, other: LobbyCategory) => one.position - other.position

const categoryOf = (entry: MenuTab, type: LobbyCategory['type'], index: number): LobbyCategory => ({
  id: num(entry.id),
  dataKey: num(entry.filterType),
  index,
  title: text(entry.title),
  type,
  imageUrl: text(entry.imageUrl),
  position: num(entry.position),
  // A chip is only ever chosen by the player.
  highlight: type !== 'SUB' && !!entry.active,
  shimmer: false,
})

/** The server calls the tabs `subCategories` and the chips `subTabCategories`. */
export const categoriesOf = (menuList: MenuEntry[] | null | undefined): LobbyCategory[] =>
  valuesOf(menuList)
    .map((entry) => ({
      ...categoryOf(entry, 'MAIN', num(entry.position)),
      middleCategories: valuesOf(entry.subCategories)
        .map((tab, n) => categoryOf(tab, 'MIDDLE', n))
        .sort(byPosition),
      subCategories: valuesOf(entry.subTabCategories)
        .map((chip, n) => categoryOf(chip, 'SUB', n))
        .sort(byPosition),
    }))
    .sort(byPosition)

/** Records that change are replaced, so that their buttons notice. */
const marked = (category: LobbyCategory, highlight: boolean) =>
  highlight || category.highlight ? { ...category, highlight } : category

/** The menu with this main category chosen. */
export const updateCategoryHighlightData = (main: LobbyCategory): LobbyCategory[] =>
  (StaticKey.PROFILE_INFO_DATA?.categories ?? []).map((category) =>
    category.index === main.index
      ? { ...category, highlight: true, subCategories: main.subCategories }
      : marked(category, false),
  )

/** A tab is chosen, a chip switched over: its record tells the state it has on screen. */
export function updateSubCategoryHighlightData(selection: LobbyCategory) {
  const profile = StaticKey.PROFILE_INFO_DATA
  const main = profile?.categories.find(({ highlight }) => highlight)
  if (!profile || !main) return
  const isTab = selection.type === 'MIDDLE'
  const key = isTab ? 'middleCategories' : 'subCategories'
  const chosen = isTab || !selection.highlight
  const list = (main[key] ?? []).map((category) =>
    category.index === selection.index ? { ...category, highlight: chosen } : marked(category, false),
  )
  // The chosen chip is held by the store too, and has to go out there as well.
  if (isTab) for (const chip of main.subCategories ?? []) chip.highlight = false
  profile.categories = profile.categories.map((category) =>
    category.index === main.index ? { ...category, [key]: list } : marked(category, false),
  )
}
