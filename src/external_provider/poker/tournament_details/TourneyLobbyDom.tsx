import { useEffect, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { pagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { OpenTablesBar } from '#poker/game/controls/OpenTablesBar'
import { tell } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { responsiveSheet } from '#shared/responsiveSheet'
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
  /** Any of them may ask him while he reads here. */
  hasTables: boolean
}

/** The overlay's title gives way to the tournament's own. */
const restoreHeader = () => {
  const { tournamentName, tournamentId, tournamentDesc } = DataHandler.tournamentDetailsObject
  tell('SET_HEADER_TOPIC', tournamentName, tournamentId, tournamentDesc)
}

/** The page once the tournament is known: header, tabs and their pages, the registration, and what lies over them. */
export function TourneyLobbyDom({ screen, showAmount, hasTables }: TourneyLobbyDomProps) {
  const [pager] = useState(() => new TabPager())
  const [registration] = useState(() => new RegistrationController())
  const isAsked = useViewState(registration.view).kind !== 'idle'
  useEffect(() => void tell('LOBBY_SHIMMER_LOADER', false), [])
  // On its side the phone has no height to spare, but width.
  const isBesideTables = hasTables && StaticKey.IS_LANDSCAPE
  const footer = <TournamentDetailsFooter isAsked={isAsked} onButtonPress={screen.registerButtonPress} />
  return (
    <View style={styles.page}>
      <CustomImageRender defaultImage={LOBBY_HEADER.bg} resizeMode="stretch" />
      <View style={styles.aboveTables}>
        <View style={styles.header}>
          <TournamentTopHeader />
        </View>
        <View style={styles.below}>
          <TournamentTabContainer onButtonPress={pager.press} />
          <TourneyInfo
            pager={pager}
            onObserveTablePressed={screen.onObserveTablePressed}
            loadDifferentTournament={screen.loadDifferentTournament}
          />
          {!isBesideTables && footer}
          <TournamentBlinds onClose={restoreHeader} />
          <TournamentSatellites onBackButtonPressed={screen.loadDifferentTournament} onClose={restoreHeader} />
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

const styles = responsiveSheet(() => ({
  page: { width: '100%', height: '100%', backgroundColor: primary_bg } satisfies ViewStyle,
  /** Whatever opens here leaves the tables free. */
  aboveTables: { flex: 1 } satisfies ViewStyle,
  tables: { flexDirection: 'row' } satisfies ViewStyle,
  bar: { flex: 1 } satisfies ViewStyle,
  header: {
    width: '100%',
    height: StaticKey.IS_DESKTOP_BROWSER ? pagePoints(60) : ResponsiveHeight(0.15, 0.097112861),
    backgroundColor: header_bg,
  } satisfies ViewStyle,
  /** The overlays end at the header, whose arrow closes them. */
  below: { flex: 1, overflow: 'hidden' } satisfies ViewStyle,
}))
