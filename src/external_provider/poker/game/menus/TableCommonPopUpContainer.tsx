import { Fragment, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { PopupTableTiles } from '../controls/PopupTableTiles'
import { confirmationPopups } from './host/Confirmations'
import { informationPopups } from './host/InformationPopups'
import { playerPopups } from './host/PlayerPopups'
import { SharedPopupController } from './host/SharedPopupController'
import { type SharedPopupKind, getTouchableSharedPopups } from './host/sharedPopups'
import type { SharedPopupRenderers } from './host/SharedPopupRenderers'

const sharedPopupRenderers: SharedPopupRenderers<SharedPopupKind> = {
  ...confirmationPopups,
  ...informationPopups,
  ...playerPopups,
}

/** The popups that exist once for all open tables: menu, settings, chat, hand history, statistics and others. */
export function TableCommonPopUpContainer() {
  const [host] = useState(() => new SharedPopupController())
  useEffect(() => host.start(), [host])
  const open = useViewState(host.view)
  const touchable = getTouchableSharedPopups(open)
  return (
    <View style={styles.layer}>
      {open.map((popup) => (
        <Fragment key={popup.kind}>{sharedPopupRenderers[popup.kind](popup as never, host)}</Fragment>
      ))}
      <DoubleTapGuard popups={touchable} />
      {touchable.length > 0 && <PopupTableTiles onClick={host.openWaitingTable} />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
