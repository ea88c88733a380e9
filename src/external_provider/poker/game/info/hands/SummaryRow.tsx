import { Text, View, type ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { HandRecord } from '#poker/core/HandHistory'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import { Card } from '../../cards/Card'
import { balanceText, isLoss } from '../shared/money'
import { shownName } from '../shared/shownName'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'
import { pastCard } from './pastCard'
import { getPlayerHandStrength } from './winTypes'

type SummaryRowProps = { tableData: HandRecord['playerDetails'][number]; lobbyId: number }

/** One player of a past hand. */
export function SummaryRow({ tableData: player, lobbyId }: SummaryRowProps) {
  const cardSize = sizeOfCards(player.holeCards.length)
  return (
    <View style={styleOf(HandHistoryPopupStyles, 'player')}>
      <Text style={styleOf(HandHistoryPopupStyles, 'position')}>{player.playerPosition}</Text>
      <View style={styleOf(HandHistoryPopupStyles, 'holeCards')}>
        {player.holeCards.map((card, place) => (
          <Card key={place} {...pastCard(card)} styles={cardSize} />
        ))}
      </View>
      <Text numberOfLines={1} style={styleOf(HandHistoryPopupStyles, 'playerName')}>
        {shownName(player.username)}
      </Text>
      <View style={styleOf(HandHistoryPopupStyles, 'winnings')}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styleOf(HandHistoryPopupStyles, 'money'), isLoss(player.winnings) && { color: error_text }]}
        >
          {balanceText(player.winnings, lobbyId)}
        </Text>
        {player.winType.map((code, place) => (
          <Text key={place} style={styleOf(HandHistoryPopupStyles, 'winType')}>
            {getPlayerHandStrength(code)}
          </Text>
        ))}
      </View>
    </View>
  )
}

const { error_text } = ColorPalettesProvider.popups.text_colors

function sizeOfCards(count: number): ViewStyle {
  if (count >= 6) return { width: ResponsiveWidth(0.02, 0.05), height: ResponsiveHeight(0.035871921, 0.051871921) }
  if (count === 5) return { width: ResponsiveWidth(0.025, 0.05), height: ResponsiveHeight(0.048871921, 0.051871921) }
  if (count === 4) return { width: ResponsiveWidth(0.031, 0.065), height: ResponsiveHeight(0.055871921, 0.051871921) }
  return { width: ResponsiveWidth(0.03, 0.074), height: ResponsiveHeight(0.058871921, 0.051871921), marginRight: '1%' }
}
