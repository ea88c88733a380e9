import type { DataService } from './DataService'

/**
 * The lobby's connection, under its namespace. Only the wait screen makes one; everybody else looks here at the moment
 * of use and does nothing when it is gone.
 */
export const lobbyClients = new Map<string, DataService>()
