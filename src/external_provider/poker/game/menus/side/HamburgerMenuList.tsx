import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { GENERATE_GAME_MENU_LIST } from '#poker/core/menuLists'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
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

/** The entries of the menu; sound and vibration have a switch, which leaves the menu open. */
export function HamburgerMenuList({ table, menuItemList, onIconPress }: HamburgerMenuListProps) {
  const { sound, vibration } = StaticKey.LOCALE_DATA.gameHamburgerMenu
  return menuItemList
    .filter(({ show }) => show)
    .map(({ id, title, icon }) => {
      const preference = title === sound ? 'soundType' : title === vibration ? 'vibration' : undefined
      return (
        <View key={id} style={styleOf(GameHamburgerMenuStyles, 'row')}>
          <Pressable
            role="menuitem"
            onPress={() => onIconPress(title)}
            style={({ pressed }) => [
              styleOf(GameHamburgerMenuStyles, 'item'),
              pressed && !preference && { opacity: 0.4 },
            ]}
          >
            <CustomImageRender defaultImage={icon} style={styleOf(GameHamburgerMenuStyles, 'icon')} />
            <Text style={styleOf(GameHamburgerMenuStyles, 'title')}>{title}</Text>
          </Pressable>
          {preference && (
            <View style={styleOf(GameHamburgerMenuStyles, 'switch')}>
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
