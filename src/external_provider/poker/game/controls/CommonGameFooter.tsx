import { useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { appControl } from '#platform/appControl'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { useMoney } from '../chips/useMoney'
import { Waiting } from '../NotYet'
import type { TableViewProps } from '../TableViewProps'
import { FooterActionButtonsContainer } from './footer/FooterActionButtonsContainer'
import { FooterAdvanceActionButtonsContainer } from './footer/FooterAdvanceActionButtonsContainer'
import { FooterController } from './footer/FooterController'
import { GameFooterStyle } from './footer/GameFooterStyle'
import { RaiseSliderComponent } from './raise/RaiseSliderComponent'
import { SeatButtons } from './footer/SeatButtons'
import { TurnLight } from './footer/TurnLight'
import { passThrough } from './passThrough'

/** Action buttons, boxes before the turn, the raise bar and the buttons of the own seat. */
export function CommonGameFooter({ table, record, actions }: TableViewProps) {
  const [footer] = useState(() => new FooterController(table, actions, record.active, appControl.vibrate))
  useEvent(table, PokerEventNames.BOARD_RESPONSE_UPDATE, footer.onBoardResponse)
  useEvent(table, PokerEventNames.OWN_ACTIONS_UPDATE, footer.updateFooterState)
  useEvent(table, `${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, footer.onActiveTableUpdate)
  const money = useMoney(table)
  const view = useViewState(footer.view)
  const { sway } = useContext(Waiting)
  // At a desk it lies beside the table.
  const isBarOverTable = view.showRaiseBar && !StaticKey.IS_DESKTOP_BROWSER
  const isInHand = view.actions.length + view.advances.length > 0
  return (
    // Without an order of its own a phone would lay the buttons above the covers that guard them.
    <View style={[styleOf(GameFooterStyle, 'container'), passThrough, { zIndex: 0 }]}>
      <TurnLight isOn={view.actions.length > 0} />
      <AnimatedView style={[styleOf(GameFooterStyle, isInHand ? 'rowAbove' : 'row'), passThrough, sway]}>
        <SeatButtons view={view} lobbyId={record.lobbyId} actions={actions} />
      </AnimatedView>
      {/* The keyboard comes to these buttons first, then to the raise bar that they open. On screen they lie over it. */}
      <AnimatedView style={[styleOf(GameFooterStyle, 'row'), passThrough, sway, { zIndex: 1 }]}>
        <FooterActionButtonsContainer
          actions={view.actions}
          isRaising={view.showRaiseBar}
          raise={footer.raise}
          money={money}
          onPress={footer.onButtonPress}
        />
        <FooterAdvanceActionButtonsContainer advances={view.advances} onPress={footer.onAdvancePress} />
      </AnimatedView>
      {isBarOverTable && (
        <Pressable aria-label="Close the raise bar" onPress={footer.closeRaiseBar} style={StyleSheet.absoluteFill} />
      )}
      <SecondTapCover popups={isBarOverTable ? ['raise'] : []} />
      {view.showRaiseBar && (
        <RaiseSliderComponent table={table} raise={footer.raise} money={money} onRaise={footer.sendRaise} />
      )}
    </View>
  )
}
