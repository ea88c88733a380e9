import { useRef } from 'react'
import { type LayoutRectangle, Text, View } from 'react-native'
import { getSelectionProps } from '#platform/selection'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { LOBBY_CATEGORIES } from '#poker/customer_build_config/images/LOBBY_CATEGORIES'
import { Pressable } from '#shared/views/Pressable'
import { useHover } from '#shared/views/useHover'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { useIsCategorySelected } from './useIsCategorySelected'

/**
 * Position and time of a tap, and the width of the tapped tab. The time is that of the touch, because a slow phone may
 * handle the tap much later.
 */
export type TabTap = { width: number; x: number; time: number }

type SubCategoryBtnProps = {
  category: LobbyCategory
  onTap: (tap: TabTap) => void
  /** Called when the selected button is laid out for the first time, and again after a rotation. */
  onSelectedLayout: (layout: LayoutRectangle) => void
}

/** A tab, or a filter chip with a checkbox. */
export function SubCategoryBtn({ category, onTap, onSelectedLayout }: SubCategoryBtnProps) {
  const isSelected = useIsCategorySelected(category)
  const { isOver, hoverProps } = useHover(isSelected)
  const width = useRef(0)
  const isFilterChip = category.type === StaticKey.CATEGORY_TYPE.SUB
  const styleKey = isFilterChip ? 'chip' : 'tab'
  return (
    <Pressable
      role="button"
      aria-label={category.title}
      {...getSelectionProps(isSelected)}
      disabled={isSelected}
      {...hoverProps}
      onLayout={({ nativeEvent }) => {
        // Report only the first layout, because a tap makes the font bold, which changes the layout again while the row
        // scrolls.
        if (isSelected && !width.current) onSelectedLayout(nativeEvent.layout)
        width.current = nativeEvent.layout.width
      }}
      onPress={({ nativeEvent, timeStamp }) => onTap({ width: width.current, x: nativeEvent.pageX, time: timeStamp })}
      style={getLayoutStyle(LobbyCategoriesStyle, `${styleKey}_touch`)}
    >
      <View
        style={[
          getLayoutStyle(LobbyCategoriesStyle, styleKey),
          isSelected && getLayoutStyle(LobbyCategoriesStyle, `${styleKey}_active`),
          isOver && getLayoutStyle(LobbyCategoriesStyle, 'hovered'),
        ]}
      >
        {isFilterChip && (
          <CustomImageRender
            defaultImage={isSelected ? LOBBY_CATEGORIES.checkboxActive : LOBBY_CATEGORIES.checkboxInactive}
            style={getLayoutStyle(LobbyCategoriesStyle, 'check')}
          />
        )}
        <Text
          numberOfLines={1}
          selectable={false}
          style={[
            getLayoutStyle(LobbyCategoriesStyle, 'tab_txt'),
            isSelected && getLayoutStyle(LobbyCategoriesStyle, 'tab_txt_active'),
          ]}
        >
          {category.title}
        </Text>
      </View>
    </Pressable>
  )
}
