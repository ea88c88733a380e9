import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomLoader } from '#poker/core/CustomLoader'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenTablesBar } from '#poker/game/controls/OpenTablesBar'
import { useOpenTables } from '#poker/game/controls/useOpenTables'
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
  // At a desk they have windows of their own.
  const hasTables = useOpenTables() && !StaticKey.IS_DESKTOP_BROWSER
  useEffect(() => screen.start(tournamentDetails), [screen, tournamentDetails])
  return (
    <View style={styles.page}>
      {showLoader ? (
        <>
          <View style={styles.loader}>
            <CustomLoader showLoader showBgColor text="Loading..." />
          </View>
          {hasTables && <OpenTablesBar />}
        </>
      ) : (
        <TourneyLobbyDom screen={screen} showAmount={showAmount} hasTables={hasTables} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ page: { width: '100%', height: '100%' }, loader: { flex: 1 } })

export default TournamentDetails
