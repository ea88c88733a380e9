import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#poker/core/useViewState'
import { TooltipPopup } from '../popups/notices/TooltipPopup'
import { Confirmations } from './host/Confirmations'
import { InformationPopups } from './host/InformationPopups'
import { SharedPopupController } from './host/SharedPopupController'

const TOOLTIP_MS = 4000

/** The popups that all open tables share: menus, settings, chat, history, statistics. Later ones lie above. */
export function TableCommonPopUpContainer() {
  const [host] = useState(() => new SharedPopupController())
  useEffect(() => host.start(), [host])
  const { openToolTip, toolTipMessage } = useViewState(host.view)
  return (
    <View style={styles.layer}>
      <Confirmations host={host} />
      {openToolTip && <TooltipPopup message={toolTipMessage} delay={TOOLTIP_MS} closePopup={host.hideShowTooltip} />}
      <InformationPopups host={host} />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
