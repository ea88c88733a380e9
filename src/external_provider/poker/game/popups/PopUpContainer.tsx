import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { useViewState } from '#poker/core/useViewState'
import type { TableViewProps } from '../TableViewProps'
import { ActionPopup } from './ActionPopup'
import { PopupController } from './container/PopupController'
import { GameCommonPopup } from './GameCommonPopup'
import { BuyInPopUp } from './money/BuyInPopUp'

/** The popups of one table: buy-in, fold, statistics, top-up, rebuy, alerts. */
export function PopUpContainer({ table, record }: TableViewProps) {
  const [controller] = useState(() => new PopupController(table, record))
  useEffect(() => controller.start(), [controller])
  const popups = useViewState(controller.view)
  const { boardId, lobbyId } = record
  const money = { popupHeight: ResponsiveHeight(0.97, 0.578817734), popupWidth: ResponsiveWidth(0.46, 1) }
  return (
    <View style={styles.layer}>
      {(popups.openBuyIn || popups.openTopupPopup) && <View style={styles.dim} />}
      {popups.openBuyIn && (
        <GameCommonPopup
          showPopUp
          showCloseBtn
          isCloseBtnEnabled={popups.isBuyInCloseBtnEnabled}
          disableTintClick
          boardId={boardId}
          closePopup={() => void controller.closeBuyInPopUp()}
          popUpToShow={
            <BuyInPopUp
              table={table}
              lobbyId={lobbyId}
              buyInData={popups.storedBuyInInfo}
              onBuyInPressed={controller.onBuyInPressed}
            />
          }
          {...money}
        />
      )}
      {popups.foldActionPopUp && (
        <ActionPopup
          viewFrom="game"
          errorText={'You have an option to check.\nAre you sure you want to fold ?'}
          showCancelButton
          showOkButton
          onOkButtonPressed={controller.onPressedFold}
          onCancelButtonPress={controller.closeFoldConfirmation}
        />
      )}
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
