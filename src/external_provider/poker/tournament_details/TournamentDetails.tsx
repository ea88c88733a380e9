import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomLoader } from '#poker/core/CustomLoader'
import { useViewState } from '#shared/useViewState'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { TournamentDetailsController } from './TournamentDetailsController'
import { TourneyLobbyDom } from './TourneyLobbyDom'

type TournamentDetailsProps = {
  /** The row that was tapped; an empty one opens nothing. */
  tournamentDetails: Partial<TournamentRecord>
}

/** Everything about one tournament, and the way into it. */
export function TournamentDetails({ tournamentDetails }: TournamentDetailsProps) {
  const [screen] = useState(() => new TournamentDetailsController())
  const { showLoader, showAmount } = useViewState(screen.view)
  useEffect(() => screen.start(tournamentDetails), [screen, tournamentDetails])
  return (
    <View style={styles.page}>
      {showLoader ? (
        <CustomLoader showLoader showBgColor text="Loading..." />
      ) : (
        <TourneyLobbyDom screen={screen} showAmount={showAmount} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ page: { width: '100%', height: '100%' } })

export default TournamentDetails
