import { Text, View } from 'react-native'
import { formatKLCValue, formatMoney } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { LobbyHeaderStyle } from './LobbyHeaderStyle'

/** The balance in real money or, for the practice tables, in play chips. */
export function LobbyBalance({ balance, lobbyId }: { balance: number; lobbyId: number }) {
  const isPractice = lobbyId === StaticKey.LOBBY_PRACTICE_ID
  return (
    <View style={getLayoutStyle(LobbyHeaderStyle, 'balance')}>
      {isPractice && (
        <CustomImageRender defaultImage={LOBBY_HEADER.fungameChip} style={getLayoutStyle(LobbyHeaderStyle, 'chip')} />
      )}
      <Text numberOfLines={1} style={getLayoutStyle(LobbyHeaderStyle, isPractice ? 'play_money' : 'money')}>
        {formatMoney(formatKLCValue(balance), lobbyId)}
      </Text>
    </View>
  )
}
