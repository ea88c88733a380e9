import { ScrollView, Text, View } from 'react-native'
import type { HandRecord } from '#poker/core/HandHistory'
import type { NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Card } from '../../cards/Card'
import { formatStatsAmount } from '../shared/money'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'
import { getPastCardProps } from './pastCardProps'
import { SummaryRow } from './SummaryRow'

/** Summary of a past hand: the board, the pot and each player's result. */
export const SummaryTab = ({ hand, lobbyId }: { hand: HandRecord; lobbyId: number }) => (
  <ScrollView
    bounces={false}
    showsVerticalScrollIndicator={false}
    style={getLayoutStyle(HandHistoryPopupStyles, 'content')}
  >
    <CommunityCards {...hand} lobbyId={lobbyId} />
    <View style={getLayoutStyle(HandHistoryPopupStyles, 'stacks')}>
      <Stack title="Opening Stack" value={hand.openingBalance} lobbyId={lobbyId} />
      <Stack title="Closing Stack" value={hand.closingBalance} lobbyId={lobbyId} />
    </View>
    {hand.playerDetails.map((player, index) => (
      <SummaryRow key={index} tableData={player} lobbyId={lobbyId} />
    ))}
  </ScrollView>
)

type StackProps = { title: string; value: NumberLike | null | undefined; lobbyId: number }

/** The player's stack before or after the hand. Hidden if the server hasn't sent it. */
const Stack = ({ title, value, lobbyId }: StackProps) =>
  value === undefined || value === null ? null : (
    <Text style={getLayoutStyle(HandHistoryPopupStyles, 'stack')}>
      {`${title} :   `}
      <Text style={getLayoutStyle(HandHistoryPopupStyles, 'money')}>{formatStatsAmount(value, lobbyId)}</Text>
    </Text>
  )

type CommunityCardsProps = Pick<HandRecord, 'communityCards' | 'communityCardsRIT' | 'totalPot'> & { lobbyId: number }

function CommunityCards({ communityCards, communityCardsRIT, totalPot, lobbyId }: CommunityCardsProps) {
  const texts = StaticKey.LOCALE_DATA.handHistoryPopupList
  const boards = communityCardsRIT?.length ? [communityCards, communityCardsRIT] : [communityCards]
  return (
    <View style={getLayoutStyle(HandHistoryPopupStyles, 'community')}>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'communityLeft')}>
        <Text style={getLayoutStyle(HandHistoryPopupStyles, 'communityLabel')}>{texts.communityCards}</Text>
        {boards.map((cards, board) => (
          <View key={board} style={getLayoutStyle(HandHistoryPopupStyles, 'communityCards')}>
            {cards.map((card, index) => (
              <Card
                key={index}
                {...getPastCardProps(card)}
                styles={getLayoutStyle(HandHistoryPopupStyles, 'communityCard')}
              />
            ))}
          </View>
        ))}
      </View>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'pot')}>
        <Text numberOfLines={1} adjustsFontSizeToFit style={getLayoutStyle(HandHistoryPopupStyles, 'money')}>
          {formatStatsAmount(totalPot, lobbyId)}
        </Text>
        <Text style={getLayoutStyle(HandHistoryPopupStyles, 'communityLabel')}>{texts.totalPot}</Text>
      </View>
    </View>
  )
}
