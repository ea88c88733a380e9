import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { FilterGroup, FilterItem } from '#poker/core/lobbyModel'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { lobbyClient } from '#poker/services/lobby/DataService'
import { tell } from '#poker/services/tell'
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

const openFilters = () => void tell('SHOW_FILTER_POPUP', true)
const askForTickets = () => void lobbyClient()?.getMyTicketResponse()
const filterSelection = (tapped: FilterGroup | FilterItem) => lobbyClient()?.filterLobbySelection(tapped)
const applyFilters = () => lobbyClient()?.filterLobbyTables()

/** Where the player finds his table. */
export const LobbyScreen = () => (
  <View style={styleOf(LobbyStyle, 'screen')}>
    <CustomImageRender defaultImage={LOBBY_HEADER.bg} resizeMode="stretch" />
    <LobbyHeader />
    <View style={styleOf(LobbyStyle, 'body')}>
      <LobbyCategories onItemTapped={onItemTapped} onFilterTapped={openFilters} onClickMyTicket={askForTickets} />
      <View style={styleOf(LobbyStyle, 'list')}>
        <LobbyList />
      </View>
    </View>
    <LobbyProfilePopup />
    <LobbyActiveTable />
    <FilterMenu selectionFilterCallback={filterSelection} applyCallback={applyFilters} />
    <LobbyPasswordPopup />
    <LobbyLogoutPopUp />
    <LobbyTableLoader />
    <MyTicketPopup />
  </View>
)
