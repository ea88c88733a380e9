import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { FilterGroup, FilterItem } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent, useRenderOnEvent } from '#shared/useEvent'
import { LOBBY_FILTER_LIST } from '#poker/customer_build_config/images/LOBBY_FILTER_LIST'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { Pressable } from '#shared/views/Pressable'
import { LobbySheet } from '../sheet/LobbySheet'
import { SheetController } from '../sheet/SheetController'
import { getCurrentFilterGroups, resetFilters } from './filterGroups'
import { FilterPopupStyle } from './FilterPopupStyle'

type FilterMenuProps = {
  selectionFilterCallback: (tapped: FilterGroup | FilterItem) => void
  applyCallback: () => void
}

const { GLOBAL_EMITTER } = StaticKey
const { popups } = ColorPalettesProvider
const getFilterButtonProps = () => ({
  potraitButtonWidth: 0.4,
  landscapeButtonWidth: StaticKey.IS_DESKTOP_BROWSER ? 0.14 : 0.2,
  potraitButtonHeight: 0.0541871921,
  landscapeButtonHeight: StaticKey.IS_DESKTOP_BROWSER ? undefined : 0.117,
  textStyle: { color: popups.text_colors.primary_text },
  borderWidth: 1,
})

/**
 * A sheet with filters for the lobby's list. Choices are stored immediately, and applied when the player closes the
 * sheet.
 */
export function FilterMenu({ selectionFilterCallback, applyCallback }: FilterMenuProps) {
  const [sheet] = useState(() => new SheetController())
  useEvent(GLOBAL_EMITTER, PokerEventNames.SHOW_FILTER_POPUP, (show = false) =>
    show === true ? sheet.open() : sheet.close(),
  )
  const apply = () => {
    sheet.close()
    applyCallback()
  }
  return (
    <LobbySheet
      sheet={sheet}
      title="Filters"
      height={{ p: '48%', l: '90%' }}
      desktopSize={{ width: '46%', height: '58%' }}
      motion={{ from: 50, to: 50, duration: 300 }}
      onClose={apply}
    >
      <FilterMenuDom selectionFilterCallback={selectionFilterCallback} apply={apply} />
    </LobbySheet>
  )
}

type FilterMenuDomProps = Pick<FilterMenuProps, 'selectionFilterCallback'> & { apply: () => void }

function FilterMenuDom({ selectionFilterCallback, apply }: FilterMenuDomProps) {
  useRenderOnEvent(GLOBAL_EMITTER, PokerEventNames.LOBBY_FILTER_UPDATE)
  const groups = getCurrentFilterGroups()
  const button = getFilterButtonProps()
  const resetAndApply = () => {
    resetFilters()
    apply()
  }
  const { filterSelect } = StaticKey.LOCALE_DATA.LOBBY_TXT.filterMenu
  return (
    <>
      <View style={getLayoutStyle(FilterPopupStyle, 'body')}>
        <ScrollView style={getLayoutStyle(FilterPopupStyle, 'groups')} showsVerticalScrollIndicator={false}>
          <View role="tablist">
            {groups.map((group) => (
              <FilterGroupTab key={group.id} group={group} onPress={() => selectionFilterCallback(group)} />
            ))}
          </View>
        </ScrollView>
        <ScrollView
          style={getLayoutStyle(FilterPopupStyle, 'items')}
          contentContainerStyle={getLayoutStyle(FilterPopupStyle, 'items_content')}
        >
          {groups
            .find(({ selected }) => selected)
            ?.subFilters.map((item) => (
              <FilterCheckbox key={item.id} item={item} onPress={() => selectionFilterCallback(item)} />
            ))}
        </ScrollView>
      </View>
      <View style={getLayoutStyle(FilterPopupStyle, 'footer')}>
        <CustomButton
          data={{
            ...button,
            buttonText: StaticKey.IS_DESKTOP_BROWSER ? 'RESET FILTER' : filterSelect.reset,
            borderColor: popups.border_color,
            callbackMethod: resetAndApply,
          }}
        />
        <CustomButton
          data={{
            ...button,
            buttonText: filterSelect.apply,
            backgroundColor: popups.primary_btn,
            borderColor: ColorPalette.accents.line,
            callbackMethod: apply,
          }}
        />
      </View>
    </>
  )
}

type RowProps = { onPress: () => void }

function FilterGroupTab({ group, onPress }: RowProps & { group: FilterGroup }) {
  const { selected, name } = group
  const icon = name === 'features' ? 'feature' : name
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      onPress={onPress}
      style={[getLayoutStyle(FilterPopupStyle, 'group'), selected && getLayoutStyle(FilterPopupStyle, 'group_active')]}
    >
      <CustomImageRender
        defaultImage={LOBBY_FILTER_LIST[`${icon}_${selected ? 'act' : 'inact'}`]}
        style={getLayoutStyle(FilterPopupStyle, 'icon')}
      />
      <Text
        style={[
          getLayoutStyle(FilterPopupStyle, 'group_txt'),
          selected && getLayoutStyle(FilterPopupStyle, 'group_txt_active'),
        ]}
      >
        {StaticKey.LOCALE_DATA.LOBBY_TXT.filterMenu.filterCategory[name]}
      </Text>
    </Pressable>
  )
}

const FilterCheckbox = ({ item, onPress }: RowProps & { item: FilterItem }) => (
  <Pressable
    role="checkbox"
    aria-checked={item.selected}
    aria-label={item.title}
    onPress={onPress}
    style={getLayoutStyle(FilterPopupStyle, 'item')}
  >
    <CustomImageRender
      defaultImage={item.selected ? LOBBY_LIST_DESKTOP.filter_act : LOBBY_LIST_DESKTOP.filter_inact}
      style={getLayoutStyle(FilterPopupStyle, 'icon')}
    />
    <Text style={getLayoutStyle(FilterPopupStyle, 'item_txt')}>{item.title}</Text>
  </Pressable>
)
