import { Fragment, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { TilesAbove } from '../controls/TilesAbove'
import { confirmations } from './host/Confirmations'
import { informationPopups } from './host/InformationPopups'
import { playerPopups } from './host/PlayerPopups'
import { SharedPopupController } from './host/SharedPopupController'
import { type SharedKind, touchedShared } from './host/sharedPopups'
import type { SharedViews } from './host/SharedViews'

const views: SharedViews<SharedKind> = { ...confirmations, ...informationPopups, ...playerPopups }

/** The popups that all open tables share: menus, settings, chat, history, statistics. */
export function TableCommonPopUpContainer() {
  const [host] = useState(() => new SharedPopupController())
  useEffect(() => host.start(), [host])
  const open = useViewState(host.view)
  const taking = touchedShared(open)
  return (
    <View style={styles.layer}>
      {open.map((popup) => (
        <Fragment key={popup.kind}>{views[popup.kind](popup as never, host)}</Fragment>
      ))}
      <SecondTapCover popups={taking} />
      {taking.length > 0 && <TilesAbove onClick={host.goToTable} />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
