import { environment } from '#poker/core/environment'
import { lobbyClients } from '#poker/services/lobby/DataService'

/** The lobby's connection, or nothing when it has been closed: then there is nobody to ask. */
export const lobbyClient = () => lobbyClients.get(environment.socketConfig.nameSpaceMainLobby)
