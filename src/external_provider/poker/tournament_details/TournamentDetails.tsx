import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomLoader } from '#poker/core/CustomLoader'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenTablesBar } from '#poker/game/controls/OpenTablesBar'
import { useHasOpenTables } from '#poker/game/controls/useHasOpenTables'
import { useViewState } from '#shared/useViewState'
import { TournamentDetailsController } from './TournamentDetailsController'
import { TourneyLobbyDom } from './TourneyLobbyDom'

type TournamentDetailsProps = {
  /** The tournament to show. An empty record opens none: after a timeout, the page shows an error message. */
  tournamentDetails: Partial<TournamentRecord>
}

/** The page of one tournament, where the player can register. */
export function TournamentDetails({ tournamentDetails }: TournamentDetailsProps) {
  const [screen] = useState(() => new TournamentDetailsController())
  const { showLoader, showAmount } = useViewState(screen.view)
  // On desktop, tables have their own windows, so the table strip isn't needed.
  const hasTables = useHasOpenTables() && !StaticKey.IS_DESKTOP_BROWSER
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
