import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { GENERATE_GAME_MENU_LIST } from '#poker/core/menuLists'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { savePreferences } from '#poker/services/table/savePreferences'
import { Pressable } from '#shared/views/Pressable'
import { CustomToggle } from '../CustomToggle'
import { GameHamburgerMenuStyles } from './GameHamburgerMenuStyles'

type HamburgerMenuListProps = {
  table: GameDataService
  menuItemList: ReturnType<typeof GENERATE_GAME_MENU_LIST>
  onIconPress: (title: string) => void
}

/** The entries of a table's side menu. Sound and vibration have a switch that doesn't close the menu. */
export function HamburgerMenuList({ table, menuItemList, onIconPress }: HamburgerMenuListProps) {
  const { sound, vibration } = StaticKey.LOCALE_DATA.gameHamburgerMenu
  return menuItemList
    .filter(({ show }) => show)
    .map(({ id, title, icon }) => {
      const preference = title === sound ? 'soundType' : title === vibration ? 'vibration' : undefined
      return (
        <View key={id} style={getLayoutStyle(GameHamburgerMenuStyles, 'row')}>
          <Pressable
            role="menuitem"
            onPress={() => onIconPress(title)}
            style={({ pressed }) => [
              getLayoutStyle(GameHamburgerMenuStyles, 'item'),
              pressed && !preference && { opacity: 0.4 },
            ]}
          >
            <CustomImageRender defaultImage={icon} style={getLayoutStyle(GameHamburgerMenuStyles, 'icon')} />
            <Text style={getLayoutStyle(GameHamburgerMenuStyles, 'title')}>{title}</Text>
          </Pressable>
          {preference && (
            <View style={getLayoutStyle(GameHamburgerMenuStyles, 'switch')}>
              <CustomToggle
                item={preference}
                accessibilityLabel={title}
                width="100%"
                fontSize={8.645318494}
                toggleButtonStatus={{ active: StaticKey.THEME_ENGINE_OBJECT[preference] === 1, enabled: true }}
                toggleCallback={(isOn) => savePreferences(table, () => ({ [preference]: isOn ? 1 : 0 }))}
              />
            </View>
          )}
        </View>
      )
    })
}
