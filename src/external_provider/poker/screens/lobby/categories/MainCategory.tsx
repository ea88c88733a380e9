import { useEffect, useRef, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { useMouseScroll } from '#platform/mouseScroll'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { LOBBY_CATEGORIES } from '#poker/customer_build_config/images/LOBBY_CATEGORIES'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { setButtonHighlight } from '../categoryTap'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { useIsCategorySelected } from './useIsCategorySelected'

type TapProps = { onItemTapped: (category: LobbyCategory) => void }

const getCategories = () => StaticKey.PROFILE_INFO_DATA?.categories ?? []

/**
 * Updates the tabs and filter chips first, so that a newly highlighted main category never appears with another
 * category's tabs.
 */
function updateMainCategory(categories: LobbyCategory[]) {
  emitPokerEvent('LOBBY_SUB_CATEGORY', categories)
  emitPokerEvent('MAIN_CATEGORY_CLICK_UPDATE', {})
  for (const { dataKey, highlight } of getCategories())
    setButtonHighlight('MAIN_CATEGORRY_BTN_ACTIVE', dataKey, highlight)
}

export function MainCategory({ onItemTapped }: TapProps) {
  const [categories] = useState(getCategories)
  const bar = useRef<ScrollView>(null)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_CATEGORY_UPDATE, updateMainCategory)
  useMouseScroll(bar)
  /**
   * Scrolls a button to the centre, so that neighbouring buttons are visible at both edges and the player sees that
   * there are more.
   */
  const scrollToCentre = ({ x, width }: ButtonBounds) =>
    bar.current?.scrollTo({ x: Math.max(0, x + width / 2 - ResponsiveWidth(0, 0.93) / 2), animated: true })
  return (
    <ScrollView
      ref={bar}
      horizontal={!StaticKey.IS_LANDSCAPE && !StaticKey.IS_DESKTOP_BROWSER}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={getLayoutStyle(LobbyCategoriesStyle, 'main_bar')}
      contentContainerStyle={getLayoutStyle(LobbyCategoriesStyle, 'main_row')}
    >
      {categories.map((category) => (
        <MainCategoryBtn
          key={category.dataKey}
          category={category}
          onItemTapped={onItemTapped}
          onSelected={scrollToCentre}
        />
      ))}
    </ScrollView>
  )
}

const { cashIcon, tournamentIcon, privateIcon, practiceIcon } = LOBBY_CATEGORIES
const ICONS = new Map([
  [1, cashIcon],
  [2, tournamentIcon],
  [7, privateIcon],
])

type MainCategoryBtnProps = TapProps & { category: LobbyCategory; onSelected: (bounds: ButtonBounds) => void }
type ButtonBounds = { x: number; width: number }

function MainCategoryBtn({ category, onItemTapped, onSelected }: MainCategoryBtnProps) {
  const isSelected = useIsCategorySelected(category)
  const bounds = useRef<ButtonBounds>({ x: 0, width: 0 })
  const bringIntoView = useRef(onSelected)
  useEffect(() => {
    if (isSelected) bringIntoView.current(bounds.current)
  }, [isSelected])
  const { mainCategoryActiveBg, mainCategoryInactiveBg } = LOBBY_CATEGORIES
  return (
    <View
      style={getLayoutStyle(LobbyCategoriesStyle, 'main_btn')}
      onLayout={({ nativeEvent }) => {
        bounds.current = nativeEvent.layout
        if (isSelected) onSelected(bounds.current)
      }}
    >
      <AnimatedButton
        accessibilityLabel={category.title}
        isSelected={isSelected}
        disabled={isSelected}
        onButtonPressed={() => onItemTapped(category)}
      >
        <View style={getLayoutStyle(LobbyCategoriesStyle, 'main_content')}>
          <CustomImageRender
            defaultImage={isSelected ? mainCategoryActiveBg : mainCategoryInactiveBg}
            resizeMode="stretch"
          />
          <CustomImageRender
            defaultImage={ICONS.get(category.id) ?? practiceIcon}
            style={getLayoutStyle(
              LobbyCategoriesStyle,
              category.id === StaticKey.LOBBY_TOURNAMENT_ID ? 'icon_2' : 'icon_1',
            )}
          />
          <Text
            numberOfLines={1}
            style={[
              getLayoutStyle(LobbyCategoriesStyle, 'main_txt'),
              getLayoutStyle(LobbyCategoriesStyle, isSelected ? 'main_active' : 'main_inactive'),
            ]}
          >
            {category.title}
          </Text>
        </View>
      </AnimatedButton>
    </View>
  )
}
