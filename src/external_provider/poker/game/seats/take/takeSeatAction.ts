import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { TableEventEmitter } from '#poker/services/table/TableEvents'
import { GeoLocationService, type SeatGeoLocation } from './GeoLocationService'

type Table = TableEventEmitter & { boardModel: Pick<BoardModel, 'geoRestriction'> }
type FreeSeat = Pick<PlayerModel, 'tableIndex' | 'seatModel'>

const NO_LOCATION: SeatGeoLocation = { latitude: '', longitude: '', isPermissionDenied: false }

/** Requests a free seat. The tap guard stays on until the server has responded or the location popup is closed. */
export function takeSeatAction(table: Table, seat: FreeSeat, locate = GeoLocationService.geoLocationInit) {
  MultiClickHandler.getInstance().enable(
    ClickHandler.RESERVESEATREQUEST,
    () => void locateAndRequestSeat(table, seat, locate),
  )
}

async function locateAndRequestSeat(
  table: Table,
  { seatModel, tableIndex }: FreeSeat,
  locate: () => Promise<SeatGeoLocation>,
) {
  const location = table.boardModel.geoRestriction ? await locate() : NO_LOCATION
  const { SHOW_LOCATION_PERMISSION_POPUP } = StaticKey.GAME_POPUP_TYPE
  if (location.isPermissionDenied)
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_LOCATION_PERMISSION_POPUP, true)
  else table.emit(PokerEventNames.TAKE_SEAT_ACTION, seatModel.isTakeSeat, tableIndex, location)
}
