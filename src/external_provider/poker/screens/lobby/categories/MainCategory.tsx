import { useEffect, useRef, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { useMouseScroll } from '#platform/mouseScroll'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { LOBBY_CATEGORIES } from '#poker/customer_build_config/images/LOBBY_CATEGORIES'
import { tell } from '#poker/services/tell'
import { light } from '../categoryTap'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { useLit } from './useLit'

type TapProps = { onItemTapped: (category: LobbyCategory) => void }

const categoriesNow = () => StaticKey.PROFILE_INFO_DATA?.categories ?? []

/** Tabs and chips change first, so that no main button is lit above those of another. */
function updateMainCategory(categories: LobbyCategory[]) {
  tell('LOBBY_SUB_CATEGORY', categories)
  tell('MAIN_CATEGORY_CLICK_UPDATE', {})
  for (const { dataKey, highlight } of categoriesNow()) light('MAIN_CATEGORRY_BTN_ACTIVE', dataKey, highlight)
}

export function MainCategory({ onItemTapped }: TapProps) {
  const [categories] = useState(categoriesNow)
  const bar = useRef<ScrollView>(null)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_CATEGORY_UPDATE, updateMainCategory)
  useMouseScroll(bar)
  /** The next ones look in at both edges: two buttons would fill the bar as if there were no others. */
  const centre = ({ x, width }: Place) =>
    bar.current?.scrollTo({ x: Math.max(0, x + width / 2 - ResponsiveWidth(0, 0.93) / 2), animated: true })
  return (
    <ScrollView
      ref={bar}
      horizontal={!StaticKey.IS_LANDSCAPE && !StaticKey.IS_DESKTOP_BROWSER}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={styleOf(LobbyCategoriesStyle, 'main_bar')}
      contentContainerStyle={styleOf(LobbyCategoriesStyle, 'main_row')}
    >
      {categories.map((category) => (
        <MainCategoryBtn key={category.dataKey} category={category} onItemTapped={onItemTapped} onLit={centre} />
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

type MainCategoryBtnProps = TapProps & { category: LobbyCategory; onLit: (place: Place) => void }
type Place = { x: number; width: number }

function MainCategoryBtn({ category, onItemTapped, onLit }: MainCategoryBtnProps) {
  const isLit = useLit(category)
  const place = useRef<Place>({ x: 0, width: 0 })
  const bringIntoView = useRef(onLit)
  useEffect(() => {
    if (isLit) bringIntoView.current(place.current)
  }, [isLit])
  const { mainCategoryActiveBg, mainCategoryInactiveBg } = LOBBY_CATEGORIES
  return (
    <View
      style={styleOf(LobbyCategoriesStyle, 'main_btn')}
      onLayout={({ nativeEvent }) => {
        place.current = nativeEvent.layout
        if (isLit) onLit(place.current)
      }}
    >
      <AnimatedButton
        accessibilityLabel={category.title}
        disabled={isLit}
        onButtonPressed={() => onItemTapped(category)}
      >
        <View style={styleOf(LobbyCategoriesStyle, 'main_face')}>
          <CustomImageRender
            defaultImage={isLit ? mainCategoryActiveBg : mainCategoryInactiveBg}
            resizeMode="stretch"
          />
          <CustomImageRender
            defaultImage={ICONS.get(category.id) ?? practiceIcon}
            style={styleOf(LobbyCategoriesStyle, category.id === StaticKey.LOBBY_TOURNAMENT_ID ? 'icon_2' : 'icon_1')}
          />
          <Text
            numberOfLines={1}
            style={[
              styleOf(LobbyCategoriesStyle, 'main_txt'),
              styleOf(LobbyCategoriesStyle, isLit ? 'main_active' : 'main_inactive'),
            ]}
          >
            {category.title}
          </Text>
        </View>
      </AnimatedButton>
    </View>
  )
}
