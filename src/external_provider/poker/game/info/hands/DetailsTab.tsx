import { ScrollView, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { HandAction, HandRecord } from '#poker/core/HandHistory'
import { styleOf } from '#poker/core/styleOf'
import gradient from '#poker/customer_build_config/assets/images/game/popups/handhistory_gradient.png'
import { formatStatsAmount } from '../shared/money'
import { shownName } from '../shared/shownName'
import { DealerCards } from './DealerCards'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'

type Round = HandRecord['roundDetails'][number]

/** Every action of a hand, round by round. */
export const DetailsTab = ({ roundDetails, lobbyId }: { roundDetails: Round[]; lobbyId: number }) => (
  <ScrollView showsVerticalScrollIndicator={false} style={styleOf(HandHistoryPopupStyles, 'content')}>
    {roundDetails.map((round) => (
      <DetailsRoundsList key={round.roundName} item={round} lobbyId={lobbyId} />
    ))}
  </ScrollView>
)

const DetailsRoundsList = ({ item, lobbyId }: { item: Round; lobbyId: number }) => (
  <>
    <View style={styleOf(HandHistoryPopupStyles, 'round')}>
      <CustomImageRender defaultImage={gradient} resizeMode="stretch" />
      <Text style={styleOf(HandHistoryPopupStyles, 'roundName')}>{item.roundName}</Text>
      <View style={styleOf(HandHistoryPopupStyles, 'roundCards')}>
        {item.roundCards.map((card, index) => (
          <DealerCards key={index} communityCard={card} index={index} />
        ))}
      </View>
    </View>
    {item.roundDetails.map((action, index) => (
      <DetailsList key={index} item={action} lobbyId={lobbyId} />
    ))}
  </>
)

const DetailsList = ({ item, lobbyId }: { item: HandAction; lobbyId: number }) => (
  <View style={styleOf(HandHistoryPopupStyles, 'action')}>
    <Text style={styleOf(HandHistoryPopupStyles, 'position')}>{item.position}</Text>
    <Text numberOfLines={1} style={styleOf(HandHistoryPopupStyles, 'actionName')}>
      {shownName(item.username)}
    </Text>
    <ActionBadge action={item.action} />
    <Text numberOfLines={1} style={styleOf(HandHistoryPopupStyles, 'actionAmount')}>
      {formatStatsAmount(item.amount, lobbyId)}
    </Text>
  </View>
)

const { playerSeat } = ColorPalettesProvider.common

const BADGES = new Map([
  ['SB', playerSeat.sb_blind_btn],
  ['BB', playerSeat.bb_blind_btn],
  ['FOLD', playerSeat.fold_btn],
  ['RAISE', playerSeat.raise_btn],
  ['CALL', playerSeat.call_btn],
  ['CHECK', playerSeat.check_btn],
  ['ALLIN', playerSeat.all_in_btn],
  ['', ColorPalettesProvider.popups.secondary_bg],
])

function ActionBadge({ action }: { action: string }) {
  const colour = BADGES.get(action)
  return (
    <View style={[styleOf(HandHistoryPopupStyles, 'badge'), { backgroundColor: colour, borderColor: colour }]}>
      <Text
        numberOfLines={1}
        style={[styleOf(HandHistoryPopupStyles, 'badgeText'), colour !== undefined && { backgroundColor: '#00000066' }]}
      >
        {action}
      </Text>
    </View>
  )
}
