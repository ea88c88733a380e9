import { useEffect, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { toPagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { OpenTablesBar } from '#poker/game/controls/OpenTablesBar'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useViewState } from '#shared/useViewState'
import { TournamentTabContainer } from './header/TournamentTabContainer'
import { TournamentTopHeader } from './header/TournamentTopHeader'
import { PayoutPopup } from './overlays/PayoutPopup'
import { TournamentBlinds } from './overlays/TournamentBlinds'
import { TournamentSatellites } from './overlays/TournamentSatellites'
import { RegistrationController } from './registration/RegistrationController'
import { TournamentDetailsFooter } from './registration/TournamentDetailsFooter'
import { TournamentPopupHandler } from './registration/TournamentPopupHandler'
import { TabPager } from './TabPager'
import type { TournamentDetailsController } from './TournamentDetailsController'
import { TourneyInfo } from './TourneyInfo'

type TourneyLobbyDomProps = {
  screen: TournamentDetailsController
  showAmount: boolean
  /** Whether to show the tiles of the player's open tables. Any of them may be waiting for the player. */
  hasTables: boolean
}

/** Shows the tournament's title again when an overlay has closed. */
const showTournamentTitle = () => {
  const { tournamentName, tournamentId, tournamentDesc } = DataHandler.tournamentDetailsObject
  emitPokerEvent('SET_HEADER_TOPIC', tournamentName, tournamentId, tournamentDesc)
}

/** The page of a loaded tournament: header, tabs with their pages, registration and overlays. */
export function TourneyLobbyDom({ screen, showAmount, hasTables }: TourneyLobbyDomProps) {
  const [pager] = useState(() => new TabPager())
  const [registration] = useState(() => new RegistrationController())
  const isPopupOpen = useViewState(registration.view).kind !== 'idle'
  useEffect(() => void emitPokerEvent('LOBBY_SHIMMER_LOADER', false), [])
  // In landscape, the footer is beside the table tiles, because height is scarce.
  const isBesideTables = hasTables && StaticKey.IS_LANDSCAPE
  const footer = <TournamentDetailsFooter isPopupOpen={isPopupOpen} onButtonPress={screen.registerButtonPress} />
  return (
    <View style={styles.page}>
      <CustomImageRender defaultImage={LOBBY_HEADER.bg} resizeMode="stretch" />
      <View style={styles.aboveTables}>
        <View style={styles.header}>
          <TournamentTopHeader />
        </View>
        <View style={styles.belowHeader}>
          <TournamentTabContainer onButtonPress={pager.selectTab} />
          <TourneyInfo
            pager={pager}
            onObserveTablePressed={screen.onObserveTablePressed}
            loadDifferentTournament={screen.loadDifferentTournament}
          />
          {!isBesideTables && footer}
          <TournamentBlinds onClose={showTournamentTitle} />
          <TournamentSatellites onBackButtonPressed={screen.loadDifferentTournament} onClose={showTournamentTitle} />
        </View>
        <TournamentPopupHandler
          registration={registration}
          onRegistrationOkPressed={screen.onRegistrationOkPress}
          showBuyinAmount={showAmount}
        />
        <PayoutPopup />
      </View>
      {hasTables && (
        <View style={styles.tables}>
          <View style={styles.bar}>
            <OpenTablesBar />
          </View>
          {isBesideTables && footer}
        </View>
      )}
    </View>
  )
}

const { primary_bg, header_bg } = ColorPalettesProvider.detail_lobby

const styles = createResponsiveSheet(() => ({
  page: { width: '100%', height: '100%', backgroundColor: primary_bg } satisfies ViewStyle,
  /** Overlays open inside this view, so that they never cover the table tiles. */
  aboveTables: { flex: 1 } satisfies ViewStyle,
  tables: { flexDirection: 'row' } satisfies ViewStyle,
  bar: { flex: 1 } satisfies ViewStyle,
  header: {
    width: '100%',
    height: StaticKey.IS_DESKTOP_BROWSER ? toPagePoints(60) : ResponsiveHeight(0.15, 0.097112861),
    backgroundColor: header_bg,
  } satisfies ViewStyle,
  /** Overlays start below the header, because its back arrow closes them. */
  belowHeader: { flex: 1, overflow: 'hidden' } satisfies ViewStyle,
}))
