import type { LobbyTableRow } from '#poker/core/lobbyModel'
import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { openTableData } from '#poker/services/lobby/openTableData'
import { tell } from '#poker/services/tell'
import { isGroupedView } from './tableTexts'

/** What the app around the lobby wants opened as soon as its row is there. Each entry is used once. */
export const pendingEntries: {
  DEEPLINK_DATA: { tourneyId?: Num } | null
  featuredData: { id?: Num } | null
  preferedDatas: { id?: Num; groupId?: Num } | null
} = { DEEPLINK_DATA: null, featuredData: null, preferedDatas: null }

/** Searches all rows of the category, whatever the tabs and filters show. */
export function openPendingEntries() {
  const { DEEPLINK_DATA, featuredData, preferedDatas } = pendingEntries
  const tournament = rowOf(DEEPLINK_DATA?.tourneyId)
  if (tournament) {
    pendingEntries.DEEPLINK_DATA = null
    tell('OPEN_TOURNAMET_DETAILS_PAGE', tournament)
  }
  // The link that the player followed goes first.
  if (pendingEntries.DEEPLINK_DATA) return

  const featured = rowOf(featuredData?.id)
  if (featured) {
    pendingEntries.featuredData = null
    tell('OPEN_TOURNAMET_DETAILS_PAGE', featured)
  }
  const preferred = preferedDatas?.id && (isGroupedView() ? groupOf(preferedDatas.groupId) : rowOf(preferedDatas.id))
  if (preferred) {
    pendingEntries.preferedDatas = null
    void openTableData(preferred, [])
  }
}

const rowOf = (id: Num | undefined): LobbyTableRow | undefined =>
  id ? StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ roomId }) => roomId === Number(id)) : undefined

const groupOf = (id: Num | undefined) =>
  StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ groupId }) => groupId !== undefined && `${groupId}` === `${id}`)
