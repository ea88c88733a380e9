import { useRef, useState } from 'react'
import { type ImageSourcePropType, type LayoutRectangle, ScrollView, View } from 'react-native'
import { useMouseScroll } from '#platform/mouseScroll'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { Pressable } from '#shared/views/Pressable'
import { setButtonHighlight } from '../categoryTap'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { SubCategoryBtn, type TabTap } from './SubCategoryBtn'

export type SubCategoryProps = {
  onItemTapped: (category: LobbyCategory) => void
  onFilterTapped: () => void
  onClickMyTicket: () => void
}

const { GLOBAL_EMITTER, MAIN_LOBBY_CATEGORY } = StaticKey

/** Taps that are less than this many points apart count as taps on the same spot. */
const SAME_SPOT_DISTANCE = 24
/** How long the row of tabs slides after a tap. During that time, the player may hit the wrong tab. */
const SLIDING_MS = 600

/** Returns the selected main category, as stored in the player's profile. */
const getSelectedMainCategory = () =>
  StaticKey.PROFILE_INFO_DATA?.categories.find(({ dataKey }) => dataKey === StaticKey.LOBBY_MAIN_CATEGORY?.dataKey)

/** Highlights the selected tab and filter chip, and no others. */
function highlightSelection(main: LobbyCategory | undefined) {
  const tab = StaticKey.LOBBY_MIDDLE_CATEGORY
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  for (const { id } of main?.middleCategories ?? []) setButtonHighlight('SUB_CATEGORRY_BTN_ACTIVE', id, id === tab?.id)
  for (const { id } of main?.subCategories ?? [])
    setButtonHighlight('SUB_TAB_BTN_ACTIVE', id, id === chip?.id && chip.highlight)
}

/**
 * The main category's tabs. Below them (on desktop beside them) are the filter chips, and the buttons for the filter
 * popup and the tickets.
 */
export function SubCategory({ onItemTapped, onFilterTapped, onClickMyTicket }: SubCategoryProps) {
  const [main, setMain] = useState(getSelectedMainCategory)
  const tabs = useRef<ScrollView>(null)
  const chips = useRef<ScrollView>(null)
  useMouseScroll(tabs)
  useMouseScroll(chips)
  useEvent(GLOBAL_EMITTER, PokerEventNames.LOBBY_SUB_CATEGORY, () => {
    const next = getSelectedMainCategory()
    highlightSelection(next)
    setMain(next)
  })
  useEvent(GLOBAL_EMITTER, PokerEventNames.MAIN_CATEGORY_CLICK_UPDATE, () => tabs.current?.scrollTo({ x: 0 }))

  const lastTap = useRef({ x: 0, time: -Infinity })
  const onTabTapped = (tab: LobbyCategory, index: number, { width, x, time }: TabTap) => {
    const { current: previousTap } = lastTap
    // Ignore a second tap on the same spot, because it was meant for the tab that was there before the row moved.
    if (Math.abs(x - previousTap.x) < SAME_SPOT_DISTANCE && time - previousTap.time < SLIDING_MS) return
    lastTap.current = { x, time }
    onItemTapped(tab)
    // Scroll in the next frame, because the browser cancels a scroll that starts before the tab's font has turned bold.
    requestAnimationFrame(() => tabs.current?.scrollTo({ x: scrollLeftRight(index, width) }))
  }
  if (!main || main.dataKey === MAIN_LOBBY_CATEGORY.home)
    return <View style={getLayoutStyle(LobbyCategoriesStyle, 'area')} />
  return (
    <View style={getLayoutStyle(LobbyCategoriesStyle, 'area')}>
      <ScrollView
        ref={tabs}
        horizontal={!StaticKey.IS_DESKTOP_BROWSER}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        style={getLayoutStyle(LobbyCategoriesStyle, 'tabs')}
        contentContainerStyle={getLayoutStyle(LobbyCategoriesStyle, 'tabs_row')}
      >
        {main.middleCategories?.map((tab, index) => (
          <SubCategoryBtn
            key={getButtonKey(tab)}
            category={tab}
            onTap={(tap) => onTabTapped(tab, index, tap)}
            onSelectedLayout={(layout) => tabs.current?.scrollTo(getScrollPosition(layout))}
          />
        ))}
      </ScrollView>
      <View style={getLayoutStyle(LobbyCategoriesStyle, 'chips_line')}>
        <ScrollView
          ref={chips}
          horizontal={!StaticKey.IS_DESKTOP_BROWSER}
          showsHorizontalScrollIndicator={false}
          showsVerticalScrollIndicator={false}
          style={getLayoutStyle(LobbyCategoriesStyle, 'chips')}
          contentContainerStyle={getLayoutStyle(LobbyCategoriesStyle, 'chips_row')}
        >
          {main.subCategories?.map((chip) => (
            <SubCategoryBtn
              key={getButtonKey(chip)}
              category={chip}
              onTap={() => onItemTapped(chip)}
              onSelectedLayout={(layout) => chips.current?.scrollTo(getScrollPosition(layout))}
            />
          ))}
        </ScrollView>
        <View style={getLayoutStyle(LobbyCategoriesStyle, 'tools')}>
          {main.dataKey === MAIN_LOBBY_CATEGORY.tourney && (
            <ToolButton label="My tickets" image={LOBBY_LIST_DESKTOP.lobby_ticket} onPress={onClickMyTicket} />
          )}
          <ToolButton label="Filters" image={LOBBY_LIST_DESKTOP.lobby_filters} onPress={onFilterTapped} />
        </View>
      </View>
    </View>
  )
}

/** Returns a React key that contains the screen width, so that every button is measured again after a rotation. */
const getButtonKey = ({ id }: LobbyCategory) => `${id} ${StaticKey.SCREEN_DIMENSION.width}`

/** Returns the scroll position that shows a button and the end of the previous one. */
const getScrollPosition = ({ x, y }: LayoutRectangle) => ({
  x: Math.max(0, x - 30),
  y: Math.max(0, y - 30),
  animated: false,
})

/** Returns the scroll offset that keeps the tab before the tapped one visible. */
const scrollLeftRight = (index: number, width: number) => Math.max(0, (index - 1) * width - 30)

type ToolProps = { label: string; image: ImageSourcePropType; onPress: () => void }
const ToolButton = ({ label, image, onPress }: ToolProps) => (
  <Pressable
    role="button"
    aria-label={label}
    growth={1.1}
    onPress={onPress}
    style={getLayoutStyle(LobbyCategoriesStyle, 'tool')}
  >
    <CustomImageRender defaultImage={image} style={getLayoutStyle(LobbyCategoriesStyle, 'tool_icon')} />
  </Pressable>
)
