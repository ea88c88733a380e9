import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { tell } from '#poker/services/lobby/events'
import { LobbyLogoutPopUp } from '../overlays/LobbyLogoutPopUp'
import { LobbyTableLoader } from '../overlays/LobbyTableLoader'
import { LobbyCategories } from './categories/LobbyCategories'
import { onItemTapped } from './categoryTap'
import { LobbyHeader } from './header/LobbyHeader'
import { LobbyList } from './list/LobbyList'
import { lobbyClient } from './lobbyClient'
import { LobbyStyle } from './LobbyStyle'

const openFilters = () => void tell('SHOW_FILTER_POPUP', true)
const askForTickets = () => void lobbyClient()?.getMyTicketResponse()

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
    <LobbyLogoutPopUp />
    <LobbyTableLoader />
  </View>
)
