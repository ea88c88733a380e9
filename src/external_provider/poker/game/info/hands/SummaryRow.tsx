import { Text, View, type ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { HandRecord } from '#poker/core/HandHistory'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Card } from '../../cards/Card'
import { formatBalance, isLoss } from '../shared/money'
import { getDisplayedPlayerName } from '../shared/displayedPlayerName'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'
import { getPastCardProps } from './pastCardProps'
import { getPlayerHandStrength } from './winTypes'

type SummaryRowProps = { tableData: HandRecord['playerDetails'][number]; lobbyId: number }

/** One player's row in the summary of a past hand. */
export function SummaryRow({ tableData: player, lobbyId }: SummaryRowProps) {
  const cardSize = getCardSize(player.holeCards.length)
  return (
    <View style={getLayoutStyle(HandHistoryPopupStyles, 'player')}>
      <Text style={getLayoutStyle(HandHistoryPopupStyles, 'position')}>{player.playerPosition}</Text>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'holeCards')}>
        {player.holeCards.map((card, index) => (
          <Card key={index} {...getPastCardProps(card)} styles={cardSize} />
        ))}
      </View>
      <Text numberOfLines={1} style={getLayoutStyle(HandHistoryPopupStyles, 'playerName')}>
        {getDisplayedPlayerName(player.username)}
      </Text>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'winnings')}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[getLayoutStyle(HandHistoryPopupStyles, 'money'), isLoss(player.winnings) && { color: error_text }]}
        >
          {formatBalance(player.winnings, lobbyId)}
        </Text>
        {player.winType.map((code, index) => (
          <Text key={index} style={getLayoutStyle(HandHistoryPopupStyles, 'winType')}>
            {getPlayerHandStrength(code)}
          </Text>
        ))}
      </View>
    </View>
  )
}

const { error_text } = ColorPalettesProvider.popups.text_colors

function getCardSize(cardCount: number): ViewStyle {
  if (cardCount >= 6) return { width: ResponsiveWidth(0.02, 0.05), height: ResponsiveHeight(0.035871921, 0.051871921) }
  if (cardCount === 5)
    return { width: ResponsiveWidth(0.025, 0.05), height: ResponsiveHeight(0.048871921, 0.051871921) }
  if (cardCount === 4)
    return { width: ResponsiveWidth(0.031, 0.065), height: ResponsiveHeight(0.055871921, 0.051871921) }
  return { width: ResponsiveWidth(0.03, 0.074), height: ResponsiveHeight(0.058871921, 0.051871921), marginRight: '1%' }
}
