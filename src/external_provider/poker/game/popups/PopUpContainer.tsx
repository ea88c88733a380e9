import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { LayoutView } from '#poker/desktop/LayoutView'
import { useViewState } from '#shared/useViewState'
import TourneyAnimation from '#poker/customer_build_config/animations/TourneyAnimation.json'
import { CustomLottie } from '#shared/views/CustomLottie'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import type { TableViewProps } from '../TableViewProps'
import { Alerts } from './container/Alerts'
import { FramedPopups } from './container/FramedPopups'
import { closeTableShift, closeToast } from './container/openings'
import { PopupController } from './container/PopupController'
import { touchedPopups } from './container/popupState'
import { showResult } from './container/tournamentPopups'
import { LocationPermissionPopup } from './notices/LocationPermissionPopup'
import { TooltipPopup } from './notices/TooltipPopup'
import { TournamentMessagePopup } from './tournament/TournamentMessagePopup'
import { TournamentTimerMessagePopup } from './tournament/TournamentTimerMessagePopup'

const TOAST_MS = 5000
const MOVED_MS = 1000

/** The popups of one table: buy-in, fold, statistics, top-up, rebuy, alerts. */
export function PopUpContainer({ table, record }: TableViewProps) {
  const [controller] = useState(() => new PopupController(table, record))
  useEffect(() => controller.start(), [controller])
  const popups = useViewState(controller.view)
  const { tableMessage, breakTimerInfo, toastInfo } = popups
  return (
    <View style={styles.layer}>
      {popups.showTourneyBreakTime && breakTimerInfo && <TournamentTimerMessagePopup {...breakTimerInfo} />}
      {popups.showTableMessage && tableMessage && (
        <TournamentMessagePopup
          messageId={tableMessage.messageId}
          errorText={String(tableMessage.message)}
          blinds={tableMessage.blinds}
          showPopup={tableMessage.showPopUp}
          autoClosePopup={tableMessage.autoClose}
          autoPopupCloseDelay={popups.messageCloseDelay}
          onPressshowCloseButton={controller.onBannerClosed}
        />
      )}
      {(popups.openBuyIn || popups.openTopupPopup) && <View style={styles.dim} />}
      {popups.resultInfo?.showWinning && (
        <View style={styles.winning}>
          <CustomLottie
            lottieFile={TourneyAnimation}
            resizeMode="center"
            handleLoop={() => controller.change(showResult)}
          />
        </View>
      )}
      <FramedPopups table={table} record={record} popups={popups} controller={controller} />
      <Alerts popups={popups} controller={controller} />
      {popups.showLayouts && (
        <LayoutView onClosed={() => table.emit(PokerEventNames.SHOW_LAYOUT_EVENTS_POPUP, false)} />
      )}
      {popups.showlocationPermissionPopup && (
        <LocationPermissionPopup closePopup={controller.closeLocationPermission} />
      )}
      {popups.tableShiftNotice && (
        <TournamentMessagePopup
          errorText="You have been shifted to new table"
          showPopup
          autoClosePopup
          autoPopupCloseDelay={MOVED_MS}
          onPressshowCloseButton={() => controller.change(closeTableShift)}
        />
      )}
      {toastInfo.show && (
        <TooltipPopup message={toastInfo.message} delay={TOAST_MS} closePopup={() => controller.change(closeToast)} />
      )}
      <SecondTapCover popups={touchedPopups(popups)} />
    </View>
  )
}

const { shadow_bg, primary_bg } = ColorPalettesProvider.popups

const styles = StyleSheet.create({
  layer: { position: 'absolute', width: '100%', height: '100%', zIndex: 40, pointerEvents: 'box-none' },
  dim: { position: 'absolute', width: '100%', height: '100%', opacity: 0.5, backgroundColor: shadow_bg },
  winning: { position: 'absolute', width: '100%', height: '100%', backgroundColor: primary_bg },
})
