import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#poker/core/useViewState'
import { TooltipPopup } from '../popups/notices/TooltipPopup'
import { Confirmations } from './host/Confirmations'
import { InformationPopups } from './host/InformationPopups'
import { SharedPopupController } from './host/SharedPopupController'
import { SettingsMenu } from './settings/SettingsMenu'
import { HamburgerMenu } from './side/HamburgerMenu'

const TOOLTIP_MS = 4000

/** The popups that all open tables share: menus, settings, chat, history, statistics. Later ones lie above. */
export function TableCommonPopUpContainer() {
  const [host] = useState(() => new SharedPopupController())
  useEffect(() => host.start(), [host])
  const { openMenu, openSettings, openToolTip, toolTipMessage } = useViewState(host.view)
  const { table } = host
  return (
    <View style={styles.layer}>
      {openMenu && <HamburgerMenu host={host} />}
      {openSettings && table && <SettingsMenu host={host} table={table} />}
      <Confirmations host={host} />
      {openToolTip && <TooltipPopup message={toolTipMessage} delay={TOOLTIP_MS} closePopup={host.hideShowTooltip} />}
      <InformationPopups host={host} />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
