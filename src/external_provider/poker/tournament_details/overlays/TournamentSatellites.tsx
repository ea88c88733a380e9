import { FlatList, type ViewStyle } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { toPagePoints } from '#poker/core/pageSizes'
import type { ChildRow } from '#poker/services/tournament/linkedTournaments'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getOverlayTexts } from '../header/HeaderTopic'
import { useTournament } from '../useTournament'
import { ChildTableRow } from './ChildTableRow'
import { SlideInPage } from './SlideInPage'

type TournamentSatellitesProps = {
  /** Called when the player taps a satellite or flight, to show it on the page. */
  onBackButtonPressed: (child: ChildRow) => void
  onClose: () => void
}

/** The satellites or flights in which players can qualify for this tournament. */
export const TournamentSatellites = ({ onBackButtonPressed, onClose }: TournamentSatellitesProps) => (
  <SlideInPage event={PokerEventNames.SHOW_SATELLITE_PAGE} label={getOverlayTexts().satellite} onClose={onClose}>
    <SatellitesList openTable={onBackButtonPressed} />
  </SlideInPage>
)

function SatellitesList({ openTable }: { openTable: (child: ChildRow) => void }) {
  const { childTournamentDetails } = useTournament(PokerEventNames.REFRESH_SATELLITE)
  return (
    <FlatList
      data={childTournamentDetails}
      bounces={false}
      showsVerticalScrollIndicator={false}
      initialNumToRender={15}
      keyExtractor={({ roomId }) => `${roomId}`}
      renderItem={({ item }) => <ChildTableRow tableData={item} onClickListItem={openTable} />}
      contentContainerStyle={styles.list}
    />
  )
}

const styles = createResponsiveSheet(() => ({
  list: { padding: toPagePoints(13), gap: toPagePoints(8) } satisfies ViewStyle,
}))
