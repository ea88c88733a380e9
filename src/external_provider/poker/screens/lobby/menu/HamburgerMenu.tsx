import { useEffect, useState } from 'react'
import { Animated, ScrollView, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { Entrance } from '#platform/entrance'
import { timing } from '#platform/motion'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { environment } from '#poker/core/environment'
import { GENERATE_LOBBY_MENU_LIST } from '#poker/core/menuLists'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey, THEME_CODE } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent, useRedraw } from '#shared/useEvent'
import { CustomToggle } from '#poker/game/menus/CustomToggle'
import { MenuBalanceAvatar } from '#poker/game/menus/MenuBalanceAvatar'
import { Pressable } from '#shared/views/Pressable'
import { HamburgerMenuStyles } from './HamburgerMenuStyles'
import { changeDefaultTheme, onIconPress } from './menuActions'

const { GLOBAL_EMITTER } = StaticKey
const AWAY = -400
const SLIDE_MS = 300

type HamburgerMenuProps = { closeHamburgerMenu: () => void; menuItemList?: ReturnType<typeof GENERATE_LOBBY_MENU_LIST> }

/** Slides in at the left: the player with his money, his password, the way out. */
export function HamburgerMenu({ closeHamburgerMenu, menuItemList = GENERATE_LOBBY_MENU_LIST() }: HamburgerMenuProps) {
  const [offset] = useState(() => new Animated.Value(AWAY))
  const [avatar, setAvatar] = useState(StaticKey.PROFILE_INFO_DATA?.avatar ?? '')
  useRedraw(GLOBAL_EMITTER, PokerEventNames.PLAYER_BALANCE_UPDATE)
  useEvent(GLOBAL_EMITTER, PokerEventNames.AVATAR_UPDATE, setAvatar)

  useEffect(() => timing(offset, { toValue: 0, duration: SLIDE_MS }).start(), [offset])
  const close = () =>
    Animated.sequence([timing(offset, { toValue: AWAY, duration: SLIDE_MS }), Animated.delay(100)]).start(
      ({ finished }) => finished && closeHamburgerMenu(),
    )

  const { username = '', realBalance = 0 } = StaticKey.PROFILE_INFO_DATA ?? {}
  return (
    <>
      <Pressable aria-label="Close menu" onPress={close} style={styleOf(HamburgerMenuStyles, 'outside')} />
      <AnimatedView
        role="menu"
        style={[styleOf(HamburgerMenuStyles, 'panel'), { transform: [{ translateX: offset }] }]}
      >
        <Entrance />
        <MenuBalanceAvatar avatar={avatar} userName={username} balance={realBalance} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={styleOf(HamburgerMenuStyles, 'rows')}
          contentContainerStyle={styleOf(HamburgerMenuStyles, 'rows_content')}
        >
          {menuItemList.map(({ id, title, icon, navigationLink }) => (
            <View key={id} style={styleOf(HamburgerMenuStyles, 'row')}>
              <CustomImageRender defaultImage={icon} style={styleOf(HamburgerMenuStyles, 'icon')} />
              <Pressable
                role="menuitem"
                onPress={() => {
                  close()
                  onIconPress(navigationLink)
                }}
                style={({ pressed }) => [styleOf(HamburgerMenuStyles, 'touch'), pressed && { opacity: 0.4 }]}
              >
                <Text style={styleOf(HamburgerMenuStyles, 'title')}>{title}</Text>
              </Pressable>
              {title === StaticKey.LOCALE_DATA.hamburgerMenu.darkTheme && (
                <View style={styleOf(HamburgerMenuStyles, 'switch')}>
                  <CustomToggle
                    item={title}
                    accessibilityLabel={title}
                    width="100%"
                    toggleButtonStatus={{ active: StaticKey.THEME_TYPE === THEME_CODE.DARK, enabled: true }}
                    toggleCallback={changeDefaultTheme}
                  />
                </View>
              )}
            </View>
          ))}
          <Text style={styleOf(HamburgerMenuStyles, 'build')}>
            {StaticKey.LOCALE_DATA.hamburgerMenu.buildVersion} {environment.packVersion}
          </Text>
        </ScrollView>
      </AnimatedView>
    </>
  )
}
