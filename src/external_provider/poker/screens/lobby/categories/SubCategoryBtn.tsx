import { useRef } from 'react'
import { type LayoutRectangle, Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_CATEGORIES } from '#poker/customer_build_config/images/LOBBY_CATEGORIES'
import { Pressable } from '#shared/views/Pressable'
import { usePointer } from '#shared/views/usePointer'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { useLit } from './useLit'

/** Where the finger was on the screen, and when: a busy phone reads of it later. */
export type TabTap = { width: number; x: number; at: number }

type SubCategoryBtnProps = {
  category: LobbyCategory
  onTap: (tap: TabTap) => void
  /** The chosen one has got its place, which is another one when the phone is turned. */
  onPlaced: (place: LayoutRectangle) => void
}

/** A tab, or a chip with its check mark, which it has whether it is chosen or not. */
export function SubCategoryBtn({ category, onTap, onPlaced }: SubCategoryBtnProps) {
  const isLit = useLit(category)
  const { isOver, watch } = usePointer(isLit)
  const width = useRef(0)
  const isChip = category.type === StaticKey.CATEGORY_TYPE.SUB
  const look = isChip ? 'chip' : 'tab'
  return (
    <Pressable
      role="button"
      aria-label={category.title}
      aria-selected={isLit}
      disabled={isLit}
      {...watch}
      onLayout={({ nativeEvent }) => {
        // Its letters grow bolder at a tap, while the row slides to it.
        if (isLit && !width.current) onPlaced(nativeEvent.layout)
        width.current = nativeEvent.layout.width
      }}
      onPress={({ nativeEvent, timeStamp }) => onTap({ width: width.current, x: nativeEvent.pageX, at: timeStamp })}
      style={styleOf(LobbyCategoriesStyle, `${look}_touch`)}
    >
      <View
        style={[
          styleOf(LobbyCategoriesStyle, look),
          isLit && styleOf(LobbyCategoriesStyle, `${look}_active`),
          isOver && styleOf(LobbyCategoriesStyle, 'over'),
        ]}
      >
        {isChip && (
          <CustomImageRender
            defaultImage={isLit ? LOBBY_CATEGORIES.checkboxActive : LOBBY_CATEGORIES.checkboxInactive}
            style={styleOf(LobbyCategoriesStyle, 'check')}
          />
        )}
        <Text
          numberOfLines={1}
          selectable={false}
          style={[styleOf(LobbyCategoriesStyle, 'tab_txt'), isLit && styleOf(LobbyCategoriesStyle, 'tab_txt_active')]}
        >
          {category.title}
        </Text>
      </View>
    </Pressable>
  )
}
