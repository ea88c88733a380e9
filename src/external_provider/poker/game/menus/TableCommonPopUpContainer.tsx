import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { TooltipPopup } from '../popups/notices/TooltipPopup'
import { Confirmations } from './host/Confirmations'
import { InformationPopups } from './host/InformationPopups'
import { PlayerPopups } from './host/PlayerPopups'
import { PopupFrame } from '../popups/PopupFrame'
import { SharedPopupController } from './host/SharedPopupController'
import { touchedPopups } from './host/sharedPopups'
import { SettingsMenu } from './settings/SettingsMenu'
import { HamburgerMenu } from './side/HamburgerMenu'
import { TableThemes } from './themes/TableThemes'

const TOOLTIP_MS = 4000

/** The popups that all open tables share: menus, settings, chat, history, statistics. Later ones lie above. */
export function TableCommonPopUpContainer() {
  const [host] = useState(() => new SharedPopupController())
  useEffect(() => host.start(), [host])
  const popups = useViewState(host.view)
  const { boardId, openMenu, openTheme, openSettings, openToolTip, toolTipMessage } = popups
  const { table } = host
  return (
    <View style={styles.layer}>
      {openMenu && <HamburgerMenu host={host} />}
      {openTheme && (
        <PopupFrame
          boardId={boardId}
          height={[0.316502463, 0.75]}
          closeBtnWidth={0.08}
          closePopup={() => host.close('openTheme')}
        >
          <TableThemes themeEngineChangeRequest={host.themeEngineChangeRequest} />
        </PopupFrame>
      )}
      {openSettings && table && <SettingsMenu host={host} table={table} />}
      <Confirmations host={host} />
      {openToolTip && <TooltipPopup message={toolTipMessage} delay={TOOLTIP_MS} closePopup={host.hideShowTooltip} />}
      <InformationPopups host={host} />
      <PlayerPopups host={host} />
      <SecondTapCover popups={touchedPopups(popups)} />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
