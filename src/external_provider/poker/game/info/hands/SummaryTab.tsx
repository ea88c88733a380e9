import { ScrollView, Text, View } from 'react-native'
import type { HandRecord } from '#poker/core/HandHistory'
import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { Card } from '../../cards/Card'
import { formatStatsAmount } from '../shared/money'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'
import { pastCard } from './pastCard'
import { SummaryRow } from './SummaryRow'

/** A past hand at a glance: board, pot, and who won. */
export const SummaryTab = ({ hand, lobbyId }: { hand: HandRecord; lobbyId: number }) => (
  <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={styleOf(HandHistoryPopupStyles, 'content')}>
    <CommunityCards {...hand} lobbyId={lobbyId} />
    <View style={styleOf(HandHistoryPopupStyles, 'stacks')}>
      <Stack title="Opening Stack" value={hand.openingBalance} lobbyId={lobbyId} />
      <Stack title="Closing Stack" value={hand.closingBalance} lobbyId={lobbyId} />
    </View>
    {hand.playerDetails.map((player, place) => (
      <SummaryRow key={place} tableData={player} lobbyId={lobbyId} />
    ))}
  </ScrollView>
)

type StackProps = { title: string; value: Num | null | undefined; lobbyId: number }

/** A hand that was only watched has no own stack. */
const Stack = ({ title, value, lobbyId }: StackProps) =>
  value === undefined || value === null ? null : (
    <Text style={styleOf(HandHistoryPopupStyles, 'stack')}>
      {`${title} :   `}
      <Text style={styleOf(HandHistoryPopupStyles, 'money')}>{formatStatsAmount(value, lobbyId)}</Text>
    </Text>
  )

type CommunityCardsProps = Pick<HandRecord, 'communityCards' | 'communityCardsRIT' | 'totalPot'> & { lobbyId: number }

function CommunityCards({ communityCards, communityCardsRIT, totalPot, lobbyId }: CommunityCardsProps) {
  const texts = StaticKey.LOCALE_DATA.handHistoryPopupList
  const boards = communityCardsRIT?.length ? [communityCards, communityCardsRIT] : [communityCards]
  return (
    <View style={styleOf(HandHistoryPopupStyles, 'community')}>
      <View style={styleOf(HandHistoryPopupStyles, 'communityLeft')}>
        <Text style={styleOf(HandHistoryPopupStyles, 'communityLabel')}>{texts.communityCards}</Text>
        {boards.map((cards, board) => (
          <View key={board} style={styleOf(HandHistoryPopupStyles, 'communityCards')}>
            {cards.map((card, place) => (
              <Card key={place} {...pastCard(card)} styles={styleOf(HandHistoryPopupStyles, 'communityCard')} />
            ))}
          </View>
        ))}
      </View>
      <View style={styleOf(HandHistoryPopupStyles, 'pot')}>
        <Text numberOfLines={1} adjustsFontSizeToFit style={styleOf(HandHistoryPopupStyles, 'money')}>
          {formatStatsAmount(totalPot, lobbyId)}
        </Text>
        <Text style={styleOf(HandHistoryPopupStyles, 'communityLabel')}>{texts.totalPot}</Text>
      </View>
    </View>
  )
}
