import { ScrollView, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { HandAction, HandRecord } from '#poker/core/HandHistory'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import gradient from '#poker/customer_build_config/assets/images/game/popups/handhistory_gradient.png'
import { formatStatsAmount } from '../shared/money'
import { getDisplayedPlayerName } from '../shared/displayedPlayerName'
import { DealerCards } from './DealerCards'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'

type Round = HandRecord['roundDetails'][number]

/** Lists every action of a hand, grouped by betting round. */
export const DetailsTab = ({ roundDetails, lobbyId }: { roundDetails: Round[]; lobbyId: number }) => (
  <ScrollView showsVerticalScrollIndicator={false} style={getLayoutStyle(HandHistoryPopupStyles, 'content')}>
    {roundDetails.map((round) => (
      <DetailsRoundsList key={round.roundName} item={round} lobbyId={lobbyId} />
    ))}
  </ScrollView>
)

/** One betting round of a past hand: its name, its community cards and all actions. */
const DetailsRoundsList = ({ item, lobbyId }: { item: Round; lobbyId: number }) => (
  <>
    <View style={getLayoutStyle(HandHistoryPopupStyles, 'round')}>
      <CustomImageRender defaultImage={gradient} resizeMode="stretch" />
      <Text style={getLayoutStyle(HandHistoryPopupStyles, 'roundName')}>{item.roundName}</Text>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'roundCards')}>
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

/** A single action in a betting round. */
const DetailsList = ({ item, lobbyId }: { item: HandAction; lobbyId: number }) => (
  <View style={getLayoutStyle(HandHistoryPopupStyles, 'action')}>
    <Text style={getLayoutStyle(HandHistoryPopupStyles, 'position')}>{item.position}</Text>
    <Text numberOfLines={1} style={getLayoutStyle(HandHistoryPopupStyles, 'actionName')}>
      {getDisplayedPlayerName(item.username)}
    </Text>
    <ActionBadge action={item.action} />
    <Text numberOfLines={1} style={getLayoutStyle(HandHistoryPopupStyles, 'actionAmount')}>
      {formatStatsAmount(item.amount, lobbyId)}
    </Text>
  </View>
)

const { playerSeat } = ColorPalettesProvider.common

const BADGE_COLOURS = new Map([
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
  const colour = BADGE_COLOURS.get(action)
  return (
    <View style={[getLayoutStyle(HandHistoryPopupStyles, 'badge'), { backgroundColor: colour, borderColor: colour }]}>
      <Text
        numberOfLines={1}
        style={[
          getLayoutStyle(HandHistoryPopupStyles, 'badgeText'),
          colour !== undefined && { backgroundColor: '#00000066' },
        ]}
      >
        {action}
      </Text>
    </View>
  )
}
