import { useEffect, useRef, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#poker/core/useEvent'
import { LOBBY_CATEGORIES } from '#poker/customer_build_config/images/LOBBY_CATEGORIES'
import { tell } from '#poker/services/lobby/events'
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
  return (
    <ScrollView
      ref={bar}
      horizontal={!StaticKey.IS_LANDSCAPE}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={styleOf(LobbyCategoriesStyle, 'main_bar')}
      contentContainerStyle={styleOf(LobbyCategoriesStyle, 'main_row')}
    >
      {categories.map((category, place) => (
        <MainCategoryBtn
          key={category.dataKey}
          category={category}
          onItemTapped={onItemTapped}
          onLit={(x) => bar.current?.scrollTo({ x: place < 2 ? 0 : x, animated: true })}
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

type MainCategoryBtnProps = TapProps & { category: LobbyCategory; onLit: (x: number) => void }

function MainCategoryBtn({ category, onItemTapped, onLit }: MainCategoryBtnProps) {
  const isLit = useLit(category)
  const left = useRef(0)
  const bringIntoView = useRef(onLit)
  useEffect(() => {
    if (isLit) bringIntoView.current(left.current)
  }, [isLit])
  const { mainCategoryActiveBg, mainCategoryInactiveBg } = LOBBY_CATEGORIES
  return (
    <View
      style={styleOf(LobbyCategoriesStyle, 'main_btn')}
      onLayout={({ nativeEvent }) => {
        left.current = nativeEvent.layout.x
        if (isLit) onLit(left.current)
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
