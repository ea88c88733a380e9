import { Text, View } from 'react-native'
import { formatKLCValue, money } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { LobbyHeaderStyle } from './LobbyHeaderStyle'

/** Real money, or the chips of the practice tables. */
export function LobbyBalance({ balance, lobbyId }: { balance: number; lobbyId: number }) {
  const isPractice = lobbyId === StaticKey.LOBBY_PRACTICE_ID
  return (
    <View style={styleOf(LobbyHeaderStyle, 'balance')}>
      {isPractice && (
        <CustomImageRender defaultImage={LOBBY_HEADER.fungameChip} style={styleOf(LobbyHeaderStyle, 'chip')} />
      )}
      <Text numberOfLines={1} style={styleOf(LobbyHeaderStyle, isPractice ? 'play_money' : 'money')}>
        {money(formatKLCValue(balance), lobbyId)}
      </Text>
    </View>
  )
}
