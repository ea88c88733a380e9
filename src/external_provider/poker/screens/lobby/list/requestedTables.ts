import type { LobbyRow } from '#poker/core/lobbyModel'
import type { NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { isGroupedView } from '#poker/services/lobby/joinState'
import { openTableData } from '#poker/services/lobby/openTableData'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { processValues } from '#shared/processValues'

/**
 * Opens the tables and tournaments that a link or the embedding app has requested, as soon as their rows are loaded.
 * Each request is handled once. Searches all rows of the category, including those hidden by tabs and filters.
 */
export function openRequestedTables() {
  const { DEEPLINK_DATA, featuredData, preferedDatas } = processValues
  const linkedRow = findRow(DEEPLINK_DATA?.tourneyId)
  if (linkedRow) {
    processValues.DEEPLINK_DATA = undefined
    emitPokerEvent('OPEN_TOURNAMET_DETAILS_PAGE', linkedRow)
  }
  // If the player has followed a link, wait until its row is loaded, because links take priority.
  if (processValues.DEEPLINK_DATA) return

  const featuredRow = findRow(featuredData?.id)
  if (featuredRow) {
    processValues.featuredData = undefined
    emitPokerEvent('OPEN_TOURNAMET_DETAILS_PAGE', featuredRow)
  }
  const preferredRow =
    preferedDatas?.id && (isGroupedView() ? findGroup(preferedDatas.groupId) : findRow(preferedDatas.id))
  if (preferredRow) {
    processValues.preferedDatas = undefined
    void openTableData(preferredRow, [])
  }
}

const findRow = (id: NumberLike | undefined): LobbyRow | undefined =>
  id ? StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ roomId }) => roomId === Number(id)) : undefined

const findGroup = (id: NumberLike | undefined) =>
  StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ groupId }) => groupId !== undefined && `${groupId}` === `${id}`)
