import { FlatList, type ViewStyle } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { pagePoints } from '#poker/core/pageSizes'
import type { ChildRow } from '#poker/services/tournament/linked'
import { responsiveSheet } from '#shared/responsiveSheet'
import { overlayTexts } from '../header/HeaderTopic'
import { useTournament } from '../useTournament'
import { ChildTableRow } from './ChildTableRow'
import { SlideInPage } from './SlideInPage'

type TournamentSatellitesProps = { onBackButtonPressed: (child: ChildRow) => void; onClose: () => void }

/** The tournaments that lead into this one. */
export const TournamentSatellites = ({ onBackButtonPressed, onClose }: TournamentSatellitesProps) => (
  <SlideInPage event={PokerEventNames.SHOW_SATELLITE_PAGE} label={overlayTexts().satellite} onClose={onClose}>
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

const styles = responsiveSheet(() => ({
  list: { padding: pagePoints(13), gap: pagePoints(8) } satisfies ViewStyle,
}))
