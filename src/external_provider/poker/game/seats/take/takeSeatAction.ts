import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { TableBus } from '#poker/services/table/TableEvents'
import { GeoLocationService, type SeatGeoLocation } from './GeoLocationService'

type Table = TableBus & { boardModel: Pick<BoardModel, 'geoRestriction'> }
type FreeSeat = Pick<PlayerModel, 'tableIndex' | 'seatModel'>

const NOWHERE: SeatGeoLocation = { latitude: '', longitude: '', isPermissionDenied: false }

/** Asks for a free seat. The guard is released by the popup that follows, or by the server's refusal. */
export function takeSeatAction(table: Table, seat: FreeSeat, locate = GeoLocationService.geoLocationInit) {
  MultiClickHandler.getInstance().enable(ClickHandler.RESERVESEATREQUEST, () => void reserve(table, seat, locate))
}

async function reserve(table: Table, { seatModel, tableIndex }: FreeSeat, locate: () => Promise<SeatGeoLocation>) {
  const location = table.boardModel.geoRestriction ? await locate() : NOWHERE
  const { SHOW_LOCATION_PERMISSION_POPUP } = StaticKey.GAME_POPUP_TYPE
  if (location.isPermissionDenied)
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_LOCATION_PERMISSION_POPUP, true)
  else table.emit(PokerEventNames.TAKE_SEAT_ACTION, seatModel.isTakeSeat, tableIndex, location)
}
