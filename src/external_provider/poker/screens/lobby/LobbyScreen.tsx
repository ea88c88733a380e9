import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { FilterGroup, FilterItem } from '#poker/core/lobbyModel'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { LobbyTableLoader } from '../overlays/LobbyTableLoader'
import { LobbyCategories } from './categories/LobbyCategories'
import { onItemTapped } from './categoryTap'
import { FilterMenu } from './filter/FilterMenu'
import { LobbyHeader } from './header/LobbyHeader'
import { LobbyList } from './list/LobbyList'
import { LobbyActiveTable } from './LobbyActiveTable'
import { LobbyLogoutPopUp } from './logout/LobbyLogoutPopUp'
import { LobbyStyle } from './LobbyStyle'
import { LobbyProfilePopup } from './menu/LobbyProfilePopup'
import { LobbyPasswordPopup } from './password/LobbyPasswordPopup'
import { MyTicketPopup } from './tickets/MyTicketPopup'

const openFilters = () => void emitPokerEvent('SHOW_FILTER_POPUP', true)
const requestTickets = () => void getLobbyClient()?.getMyTicketResponse()
const updateFilterSelection = (tapped: FilterGroup | FilterItem) => getLobbyClient()?.filterLobbySelection(tapped)
const applyFilters = () => getLobbyClient()?.filterLobbyTables()

export const LobbyScreen = () => (
  <View style={getLayoutStyle(LobbyStyle, 'screen')}>
    <CustomImageRender defaultImage={LOBBY_HEADER.bg} resizeMode="stretch" />
    <LobbyHeader />
    <View style={getLayoutStyle(LobbyStyle, 'body')}>
      <LobbyCategories onItemTapped={onItemTapped} onFilterTapped={openFilters} onClickMyTicket={requestTickets} />
      <View style={getLayoutStyle(LobbyStyle, 'list')}>
        <LobbyList />
      </View>
    </View>
    <LobbyProfilePopup />
    <LobbyActiveTable />
    <FilterMenu selectionFilterCallback={updateFilterSelection} applyCallback={applyFilters} />
    <LobbyPasswordPopup />
    <LobbyLogoutPopUp />
    <LobbyTableLoader />
    <MyTicketPopup />
  </View>
)
