import { Text, View } from 'react-native'
import { money } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { Pressable } from '#shared/views/Pressable'
import { avatarPicture } from '../avatarPicture'
import { MenuBalanceAvatarStyles } from './MenuBalanceAvatarStyles'

type MenuBalanceAvatarProps = {
  avatar: string
  userName: string
  balance: number | string
  lobbyId?: number
}

/** Who plays and what he has, at the top of both side menus. */
export function MenuBalanceAvatar({ avatar, userName, balance, lobbyId }: MenuBalanceAvatarProps) {
  return (
    <View style={styleOf(MenuBalanceAvatarStyles, 'container')}>
      <Pressable
        growth={1.1}
        {...(processValues.isInGameScreen && { role: 'button', 'aria-label': 'Avatar', onPress: openAvatarPage })}
      >
        <CustomImageRender
          defaultImage={avatarPicture(avatar)}
          uri={avatar}
          style={styleOf(MenuBalanceAvatarStyles, 'avatar')}
        />
      </Pressable>
      <View style={styleOf(MenuBalanceAvatarStyles, 'texts')}>
        <Text numberOfLines={1} style={styleOf(MenuBalanceAvatarStyles, 'name')}>
          {userName}
        </Text>
        <Text numberOfLines={1} style={styleOf(MenuBalanceAvatarStyles, 'balance')}>
          {money(balance, lobbyId)}
        </Text>
      </View>
    </View>
  )
}

/** The launcher has the page: without it around, as in the window of a table, the picture is no button. */
function openAvatarPage() {
  StaticKey.IS_INTERRUPTED = true
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.avatar)
}
