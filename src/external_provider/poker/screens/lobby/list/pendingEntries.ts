import type { LobbyRow } from '#poker/core/lobbyModel'
import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { isGroupedView } from '#poker/services/lobby/joinState'
import { openTableData } from '#poker/services/lobby/openTableData'
import { tell } from '#poker/services/tell'
import { processValues } from '#shared/processValues'

/**
 * Opens what the app around the lobby wants opened, as soon as its row is there; each entry is used once. All rows of
 * the category are searched, whatever the tabs and filters show.
 */
export function openPendingEntries() {
  const { DEEPLINK_DATA, featuredData, preferedDatas } = processValues
  const linked = rowOf(DEEPLINK_DATA?.tourneyId)
  if (linked) {
    processValues.DEEPLINK_DATA = undefined
    tell('OPEN_TOURNAMET_DETAILS_PAGE', linked)
  }
  // The link that the player followed goes first.
  if (processValues.DEEPLINK_DATA) return

  const featured = rowOf(featuredData?.id)
  if (featured) {
    processValues.featuredData = undefined
    tell('OPEN_TOURNAMET_DETAILS_PAGE', featured)
  }
  const preferred = preferedDatas?.id && (isGroupedView() ? groupOf(preferedDatas.groupId) : rowOf(preferedDatas.id))
  if (preferred) {
    processValues.preferedDatas = undefined
    void openTableData(preferred, [])
  }
}

const rowOf = (id: Num | undefined): LobbyRow | undefined =>
  id ? StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ roomId }) => roomId === Number(id)) : undefined

const groupOf = (id: Num | undefined) =>
  StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ groupId }) => groupId !== undefined && `${groupId}` === `${id}`)
