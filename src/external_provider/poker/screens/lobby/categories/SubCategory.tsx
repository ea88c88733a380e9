import { useRef, useState } from 'react'
import { type ImageSourcePropType, type LayoutRectangle, ScrollView, View } from 'react-native'
import { useMouseScroll } from '#platform/mouseScroll'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { Pressable } from '#shared/views/Pressable'
import { light } from '../categoryTap'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { SubCategoryBtn, type TabTap } from './SubCategoryBtn'

export type SubCategoryProps = {
  onItemTapped: (category: LobbyCategory) => void
  onFilterTapped: () => void
  onClickMyTicket: () => void
}

const { GLOBAL_EMITTER, MAIN_LOBBY_CATEGORY } = StaticKey

/** Points between two taps of a thumb that stays where it is. */
const SAME_SPOT = 24
/** So long the row slides, and the player has not yet seen what lies under his thumb now. */
const SLIDING_MS = 600

/** The main category whose tabs and chips stand here, as the menu holds it. */
const mainNow = () =>
  StaticKey.PROFILE_INFO_DATA?.categories.find(({ dataKey }) => dataKey === StaticKey.LOBBY_MAIN_CATEGORY?.dataKey)

/** Lights exactly what the store has chosen. */
function updateButtons(main: LobbyCategory | undefined) {
  const tab = StaticKey.LOBBY_MIDDLE_CATEGORY
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  for (const { id } of main?.middleCategories ?? []) light('SUB_CATEGORRY_BTN_ACTIVE', id, id === tab?.id)
  for (const { id } of main?.subCategories ?? []) light('SUB_TAB_BTN_ACTIVE', id, id === chip?.id && chip.highlight)
}

/** The tabs of the main category and, below them or at a desk beside them, its chips with filter and tickets. */
export function SubCategory({ onItemTapped, onFilterTapped, onClickMyTicket }: SubCategoryProps) {
  const [main, setMain] = useState(mainNow)
  const tabs = useRef<ScrollView>(null)
  const chips = useRef<ScrollView>(null)
  useMouseScroll(tabs)
  useMouseScroll(chips)
  useEvent(GLOBAL_EMITTER, PokerEventNames.LOBBY_SUB_CATEGORY, () => {
    const next = mainNow()
    updateButtons(next)
    setMain(next)
  })
  useEvent(GLOBAL_EMITTER, PokerEventNames.MAIN_CATEGORY_CLICK_UPDATE, () => tabs.current?.scrollTo({ x: 0 }))

  const lastTap = useRef({ x: 0, at: -Infinity })
  const onTabTapped = (tab: LobbyCategory, place: number, { width, x, at }: TabTap) => {
    const { current: last } = lastTap
    // The same spot again: this was meant for the tab that lay there before the row slid away.
    if (Math.abs(x - last.x) < SAME_SPOT && at - last.at < SLIDING_MS) return
    lastTap.current = { x, at }
    onItemTapped(tab)
    // Its letters grow bolder now, and a browser ends a slide that has begun before.
    requestAnimationFrame(() => tabs.current?.scrollTo({ x: scrollLeftRight(place, width) }))
  }
  if (!main || main.dataKey === MAIN_LOBBY_CATEGORY.home) return <View style={styleOf(LobbyCategoriesStyle, 'area')} />
  return (
    <View style={styleOf(LobbyCategoriesStyle, 'area')}>
      <ScrollView
        ref={tabs}
        horizontal={!StaticKey.IS_DESKTOP_BROWSER}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        style={styleOf(LobbyCategoriesStyle, 'tabs')}
        contentContainerStyle={styleOf(LobbyCategoriesStyle, 'tabs_row')}
      >
        {main.middleCategories?.map((tab, place) => (
          <SubCategoryBtn
            key={keyOf(tab)}
            category={tab}
            onTap={(tap) => onTabTapped(tab, place, tap)}
            onPlaced={(box) => tabs.current?.scrollTo(inView(box))}
          />
        ))}
      </ScrollView>
      <View style={styleOf(LobbyCategoriesStyle, 'chips_line')}>
        <ScrollView
          ref={chips}
          horizontal={!StaticKey.IS_DESKTOP_BROWSER}
          showsHorizontalScrollIndicator={false}
          showsVerticalScrollIndicator={false}
          style={styleOf(LobbyCategoriesStyle, 'chips')}
          contentContainerStyle={styleOf(LobbyCategoriesStyle, 'chips_row')}
        >
          {main.subCategories?.map((chip) => (
            <SubCategoryBtn
              key={keyOf(chip)}
              category={chip}
              onTap={() => onItemTapped(chip)}
              onPlaced={(box) => chips.current?.scrollTo(inView(box))}
            />
          ))}
        </ScrollView>
        <View style={styleOf(LobbyCategoriesStyle, 'tools')}>
          {main.dataKey === MAIN_LOBBY_CATEGORY.tourney && (
            <Tool label="My tickets" image={LOBBY_LIST_DESKTOP.lobby_ticket} onPress={onClickMyTicket} />
          )}
          <Tool label="Filters" image={LOBBY_LIST_DESKTOP.lobby_filters} onPress={onFilterTapped} />
        </View>
      </View>
    </View>
  )
}

/** A turned phone places each button anew, also one that keeps its size. */
const keyOf = ({ id }: LobbyCategory) => `${id} ${StaticKey.SCREEN_DIMENSION.width}`

/** The one before it looks in at the edge. */
const inView = ({ x, y }: LayoutRectangle) => ({
  x: Math.max(0, x - 30),
  y: Math.max(0, y - 30),
  animated: false,
})

/** Keeps the tab before the tapped one in sight. */
const scrollLeftRight = (place: number, width: number) => Math.max(0, (place - 1) * width - 30)

type ToolProps = { label: string; image: ImageSourcePropType; onPress: () => void }
const Tool = ({ label, image, onPress }: ToolProps) => (
  <Pressable
    role="button"
    aria-label={label}
    growth={1.1}
    onPress={onPress}
    style={styleOf(LobbyCategoriesStyle, 'tool')}
  >
    <CustomImageRender defaultImage={image} style={styleOf(LobbyCategoriesStyle, 'tool_icon')} />
  </Pressable>
)
