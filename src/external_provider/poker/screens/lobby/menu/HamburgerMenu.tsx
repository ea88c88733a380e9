import { useEffect, useState } from 'react'
import { Animated, ScrollView, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { timing } from '#platform/motion'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { environment } from '#poker/core/environment'
import { GENERATE_LOBBY_MENU_LIST } from '#poker/core/menuLists'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey, THEME_CODE } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent, useRenderOnEvent } from '#shared/useEvent'
import { CustomToggle } from '#poker/game/menus/CustomToggle'
import { MenuBalanceAvatar } from '#poker/game/menus/MenuBalanceAvatar'
import { Pressable } from '#shared/views/Pressable'
import { HamburgerMenuStyles } from './HamburgerMenuStyles'
import { changeDefaultTheme, onIconPress } from './menuActions'

const { GLOBAL_EMITTER } = StaticKey
const HIDDEN_OFFSET = -400
const SLIDE_MS = 300

type HamburgerMenuProps = { closeHamburgerMenu: () => void; menuItemList?: ReturnType<typeof GENERATE_LOBBY_MENU_LIST> }

/**
 * The side menu, which slides in from the left, with the avatar, the balance, and entries such as password and logout.
 */
export function HamburgerMenu({ closeHamburgerMenu, menuItemList = GENERATE_LOBBY_MENU_LIST() }: HamburgerMenuProps) {
  const [offset] = useState(() => new Animated.Value(HIDDEN_OFFSET))
  const [avatar, setAvatar] = useState(StaticKey.PROFILE_INFO_DATA?.avatar ?? '')
  useRenderOnEvent(GLOBAL_EMITTER, PokerEventNames.PLAYER_BALANCE_UPDATE)
  useEvent(GLOBAL_EMITTER, PokerEventNames.AVATAR_UPDATE, setAvatar)

  useEffect(() => timing(offset, { toValue: 0, duration: SLIDE_MS }).start(), [offset])
  const close = () =>
    Animated.sequence([timing(offset, { toValue: HIDDEN_OFFSET, duration: SLIDE_MS }), Animated.delay(100)]).start(
      ({ finished }) => finished && closeHamburgerMenu(),
    )

  const { username = '', realBalance = 0 } = StaticKey.PROFILE_INFO_DATA ?? {}
  return (
    <>
      <Pressable aria-label="Close menu" onPress={close} style={getLayoutStyle(HamburgerMenuStyles, 'backdrop')} />
      <AnimatedView
        role="menu"
        style={[getLayoutStyle(HamburgerMenuStyles, 'panel'), { transform: [{ translateX: offset }] }]}
      >
        <FocusOnOpen />
        <MenuBalanceAvatar avatar={avatar} userName={username} balance={realBalance} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={getLayoutStyle(HamburgerMenuStyles, 'rows')}
          contentContainerStyle={getLayoutStyle(HamburgerMenuStyles, 'rows_content')}
        >
          {menuItemList.map(({ id, title, icon, navigationLink }) => (
            <View key={id} style={getLayoutStyle(HamburgerMenuStyles, 'row')}>
              <CustomImageRender defaultImage={icon} style={getLayoutStyle(HamburgerMenuStyles, 'icon')} />
              <Pressable
                role="menuitem"
                onPress={() => {
                  close()
                  onIconPress(navigationLink)
                }}
                style={({ pressed }) => [getLayoutStyle(HamburgerMenuStyles, 'touch'), pressed && { opacity: 0.4 }]}
              >
                <Text style={getLayoutStyle(HamburgerMenuStyles, 'title')}>{title}</Text>
              </Pressable>
              {title === StaticKey.LOCALE_DATA.hamburgerMenu.darkTheme && (
                <View style={getLayoutStyle(HamburgerMenuStyles, 'switch')}>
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
          <Text style={getLayoutStyle(HamburgerMenuStyles, 'build')}>
            {StaticKey.LOCALE_DATA.hamburgerMenu.buildVersion} {environment.packVersion}
          </Text>
        </ScrollView>
      </AnimatedView>
    </>
  )
}
