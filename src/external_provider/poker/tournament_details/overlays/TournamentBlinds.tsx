import { FlatList } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { TournamentBlindsRowRenderer } from '#poker/game/info/tournament/TournamentBlindsRowRenderer'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { getOverlayTexts } from '../header/HeaderTopic'
import { ListHeading } from '../lists/ListHeading'
import { SlideInPage } from './SlideInPage'

/** The tournament's blind levels, with the current one highlighted. */
export const TournamentBlinds = ({ onClose }: { onClose: () => void }) => (
  <SlideInPage
    event={PokerEventNames.OPEN_BLIND_STRUCTURE}
    label={getOverlayTexts().blindStructure}
    slidesInLandscape={false}
    onClose={onClose}
  >
    <BlindLevels />
  </SlideInPage>
)

function BlindLevels() {
  const { blinds, currentBlindLevel } = DataHandler.tournamentDetailsObject
  return (
    <>
      <ListHeading list="blinds" />
      <FlatList
        data={blinds}
        bounces={false}
        showsVerticalScrollIndicator={false}
        initialNumToRender={20}
        keyExtractor={({ level }) => `${level}`}
        renderItem={({ item }) => <TournamentBlindsRowRenderer tdata={item} currentBlindLevel={currentBlindLevel} />}
      />
    </>
  )
}
