import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { PopupTableTiles } from '../controls/PopupTableTiles'
import { SettlingTapGuard } from '../SettlingTapGuard'
import type { TableViewProps } from '../TableViewProps'
import { alertPopups } from './container/Alerts'
import { framedPopups } from './container/FramedPopups'
import { messagePopups } from './container/Messages'
import { PopupController } from './container/PopupController'
import { needsConnection, type PopupKind, getTouchablePopups } from './container/popupState'
import type { PopupRenderers } from './container/PopupRenderers'

const popupRenderers: PopupRenderers<PopupKind> = { ...messagePopups, ...framedPopups, ...alertPopups }

/** The popups that belong to a single table: buy-in, top-up, rebuy, player statistics, messages and others. */
export function PopUpContainer({ table, record }: TableViewProps) {
  const [controller] = useState(() => new PopupController(table, record))
  useEffect(() => controller.start(), [controller])
  const popups = useViewState(controller.view)
  const isLive = useViewState(table.connection.state).kind === 'live'
  const touchable = getTouchablePopups(popups)
  // Dim the table further behind the buy-in and the top-up, so that their amounts are easier to read.
  const amountPopup = popups.open.find(({ kind }) => kind === 'buyIn' || kind === 'topup')
  /**
   * Returns whether to show a table's tile. This table's own tile is only needed during the player's turn. While a seat
   * is reserved, the countdown runs too, but the buy-in is already open.
   */
  const shouldShowTile = (tile: ActiveTableModel) => tile !== record || table.boardModel.userActions.actionModel.show
  return (
    <View style={styles.layer}>
      {popups.open.map((popup) => (
        <View key={popup.kind} style={{ display: isLive || !needsConnection(popup) ? 'contents' : 'none' }}>
          {popup === amountPopup && <View style={styles.dim} />}
          {popupRenderers[popup.kind](popup as never, { table, record, controller })}
        </View>
      ))}
      {touchable.length > 0 && <SettlingTapGuard />}
      <DoubleTapGuard popups={touchable} />
      {touchable.length > 0 && <PopupTableTiles shouldShow={shouldShowTile} onClick={controller.openWaitingTable} />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', width: '100%', height: '100%', zIndex: 40, pointerEvents: 'box-none' },
  dim: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    opacity: 0.5,
    backgroundColor: ColorPalettesProvider.popups.shadow_bg,
  },
})
