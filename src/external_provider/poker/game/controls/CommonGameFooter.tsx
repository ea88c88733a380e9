import { useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { appControl } from '#platform/appControl'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { useMoneyFormat } from '../chips/useMoneyFormat'
import { SettlingFeedbackContext } from '../SettlingFeedback'
import type { TableViewProps } from '../TableViewProps'
import { FooterActionButtonsContainer } from './footer/FooterActionButtonsContainer'
import { FooterAdvanceActionButtonsContainer } from './footer/FooterAdvanceActionButtonsContainer'
import { FooterController } from './footer/FooterController'
import { GameFooterStyle } from './footer/GameFooterStyle'
import { RaiseSliderComponent } from './raise/RaiseSliderComponent'
import { SeatButtons } from './footer/SeatButtons'
import { TurnLight } from './footer/TurnLight'
import { passThrough } from './passThrough'

/** The action buttons, pre-action checkboxes, raise bar and seat buttons. */
export function CommonGameFooter({ table, record, actions }: TableViewProps) {
  const [footer] = useState(() => new FooterController(table, actions, record.active, appControl.vibrate))
  useEvent(table, PokerEventNames.BOARD_RESPONSE_UPDATE, footer.onBoardResponse)
  useEvent(table, PokerEventNames.OWN_ACTIONS_UPDATE, footer.updateFooterState)
  useEvent(table, `${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, footer.onActiveTableUpdate)
  const money = useMoneyFormat(table)
  const view = useViewState(footer.view)
  const { shakeStyle } = useContext(SettlingFeedbackContext)
  // On desktop, the raise bar is next to the table instead of on top of it.
  const isBarOverTable = view.showRaiseBar && !StaticKey.IS_DESKTOP_BROWSER
  const isInHand = view.actions.length + view.advances.length > 0
  return (
    // Without this `zIndex`, a phone draws the buttons above the overlays that block accidental taps.
    <View style={[getLayoutStyle(GameFooterStyle, 'container'), passThrough, { zIndex: 0 }]}>
      <TurnLight isOn={view.actions.length > 0} />
      <AnimatedView style={[getLayoutStyle(GameFooterStyle, isInHand ? 'rowAbove' : 'row'), passThrough, shakeStyle]}>
        <SeatButtons view={view} lobbyId={record.lobbyId} actions={actions} />
      </AnimatedView>
      {/* These buttons come before the raise bar in the tab order, but are drawn on top of it. */}
      <AnimatedView style={[getLayoutStyle(GameFooterStyle, 'row'), passThrough, shakeStyle, { zIndex: 1 }]}>
        <FooterActionButtonsContainer
          actions={view.actions}
          isRaiseBarOpen={view.showRaiseBar}
          raise={footer.raise}
          money={money}
          onPress={footer.onButtonPress}
        />
        <FooterAdvanceActionButtonsContainer advances={view.advances} onPress={footer.onAdvancePress} />
      </AnimatedView>
      {isBarOverTable && (
        <Pressable aria-label="Close raise slider" onPress={footer.closeRaiseBar} style={StyleSheet.absoluteFill} />
      )}
      <DoubleTapGuard popups={isBarOverTable ? ['raise'] : []} />
      {view.showRaiseBar && (
        <RaiseSliderComponent table={table} raise={footer.raise} money={money} onRaise={footer.sendRaise} />
      )}
    </View>
  )
}
