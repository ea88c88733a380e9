import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { useViewState } from '#shared/useViewState'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { TilesAbove } from '../controls/TilesAbove'
import { FrontCover } from '../FrontCover'
import type { TableViewProps } from '../TableViewProps'
import { alerts } from './container/Alerts'
import { framedPopups } from './container/FramedPopups'
import { messages } from './container/Messages'
import { PopupController } from './container/PopupController'
import { asksServer, type PopupKind, touched } from './container/popupState'
import type { PopupViews } from './container/PopupViews'

const views: PopupViews<PopupKind> = { ...messages, ...framedPopups, ...alerts }

/** The popups of one table: buy-in, fold, statistics, top-up, rebuy, alerts. */
export function PopUpContainer({ table, record }: TableViewProps) {
  const [controller] = useState(() => new PopupController(table, record))
  useEffect(() => controller.start(), [controller])
  const popups = useViewState(controller.view)
  const isLive = useViewState(table.connection.state).kind === 'live'
  const taking = touched(popups)
  // Money is read best on a dark table.
  const dimming = popups.open.find(({ kind }) => kind === 'buyIn' || kind === 'topup')
  /** Of this table only while he is to act; a seat that is held for him is what lies open. */
  const showsTile = (tile: ActiveTableModel) => tile !== record || table.boardModel.userActions.actionModel.show
  return (
    <View style={styles.layer}>
      {popups.open.map((popup) => (
        <View key={popup.kind} style={{ display: isLive || !asksServer(popup) ? 'contents' : 'none' }}>
          {popup === dimming && <View style={styles.dim} />}
          {views[popup.kind](popup as never, { table, record, controller })}
        </View>
      ))}
      {taking.length > 0 && <FrontCover />}
      <SecondTapCover popups={taking} />
      {taking.length > 0 && <TilesAbove shows={showsTile} onClick={controller.goToTable} />}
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
