/*
 * Shows the avatar beside the name and the formatted balance, each text cut to one line. The
 * avatar becomes a button only while `processValues.isInGameScreen` is set, and a tap on it then
 * sends a request through `ExternalBroadcaster` instead of navigating here.
 */
import { Text, View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { Pressable } from '#shared/views/Pressable'
import { getBundledAvatar } from '../bundledAvatar'
import { MenuBalanceAvatarStyles } from './MenuBalanceAvatarStyles'

type MenuBalanceAvatarProps = {
  /**
   * Used twice: as the address of the image, and to choose the bundled picture passed as its
   * default.
   */
  avatar: string
  userName: string
  balance: number | string
  /**
   * Only handed to `formatMoney` together with the balance; it may be left out.
   */
  lobbyId?: number
}

/** The player's avatar, name and balance, shown at the top of the lobby's and the table's side menu. */
export function MenuBalanceAvatar({ avatar, userName, balance, lobbyId }: MenuBalanceAvatarProps) {
  // When `isInGameScreen` is false, spreading it adds no props, so the avatar gets no role, label
  // or press handler. The flag is read on each render, and nothing here renders again when it
  // changes.
  return (
    <View style={getLayoutStyle(MenuBalanceAvatarStyles, 'container')}>
      <Pressable
        growth={1.1}
        {...(processValues.isInGameScreen && { role: 'button', 'aria-label': 'Avatar', onPress: openAvatarPage })}
      >
        <CustomImageRender
          defaultImage={getBundledAvatar(avatar)}
          uri={avatar}
          style={getLayoutStyle(MenuBalanceAvatarStyles, 'avatar')}
        />
      </Pressable>
      <View style={getLayoutStyle(MenuBalanceAvatarStyles, 'texts')}>
        <Text numberOfLines={1} style={getLayoutStyle(MenuBalanceAvatarStyles, 'name')}>
          {userName}
        </Text>
        <Text numberOfLines={1} style={getLayoutStyle(MenuBalanceAvatarStyles, 'balance')}>
          {formatMoney(balance, lobbyId)}
        </Text>
      </View>
    </View>
  )
}

/** Opens the launcher's avatar page. In windows without a launcher, such as table windows, avatars aren't buttons. */
function openAvatarPage() {
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.avatar)
}
