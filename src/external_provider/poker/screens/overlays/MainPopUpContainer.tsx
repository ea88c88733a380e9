import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomLoader } from '#poker/core/CustomLoader'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import type { PressAction } from '#shared/views/usePress'
import { keyboardCloseCount } from '#shared/views/useCloseKeyboardOnTurn'
import { PopupTableTiles } from '#poker/game/controls/PopupTableTiles'
import { ActionPopup } from '#poker/game/popups/ActionPopup'
import { WaitingTableButton } from '#poker/game/popups/notices/WaitingTableButton'
import { LobbyActiveTable } from '../lobby/LobbyActiveTable'
import { getMessageKey, MainPopUpController } from './MainPopUpController'

type MainPopUpContainerProps = {
  screenName: string
  onSessionExpiry: PressAction
}

/** The loader, "Reconnecting...", messages and the popup for an expired session, shown above every poker screen. */
export function MainPopUpContainer({ screenName, onSessionExpiry }: MainPopUpContainerProps) {
  const [popUps] = useState(() => new MainPopUpController())
  const view = useViewState(popUps.view)
  useEffect(() => popUps.start(), [popUps])
  const keyboardCloses = useViewState(keyboardCloseCount)
  // A table has its own connection, so don't show "Reconnecting..." there while the lobby's connection is lost.
  const isAtTable = screenName === SCREEN_NAMES.GAME
  // Hide "Reconnecting..." while a message is open, because it would cover the message.
  const { message } = view
  const isReconnectingShown = view.showDisconnectPopup && !isAtTable && !message
  const canPostponeMessage = message && (!message.onOkay || message.laterText)
  const messageKey = message ? getMessageKey(message) : ''
  return (
    <View style={styles.layer}>
      {view.sessionExpiry && (
        <ActionPopup errorText={view.sessionText} showOkButton onOkButtonPressed={onSessionExpiry} />
      )}
      {/* Show messages above the session popup, because they may explain why signing out fails offline. */}
      {message && (
        <ActionPopup
          key={messageKey}
          headingText={message.heading}
          errorText={message.message}
          showOkButton={!message.isWaiting}
          okText={message.okayText}
          onOkButtonPressed={popUps.closePopup}
          showCancelButton={!!message.laterText}
          cancelText={message.laterText}
          onCancelButtonPress={popUps.postponeMessage}
        />
      )}
      {canPostponeMessage && <PopupTableTiles onClick={popUps.openWaitingTable} />}
      <WaitingTableButton />
      {(view.loading || isReconnectingShown) && (
        <CustomLoader
          showLoader
          text={isReconnectingShown ? `Reconnecting... \n${view.disconnectText}` : view.loaderText || 'Loading...'}
          showBgColor={isReconnectingShown || view.showLoaderBgColor}
          isDisconnect={isReconnectingShown}
        />
      )}
      {/* Shows the strip of open tables, because they keep running and one of them may be waiting for the player. */}
      {isReconnectingShown && (
        <View style={styles.aboveLoader}>
          <LobbyActiveTable />
        </View>
      )}
      {/* Blocks the second tap of a double tap, which would otherwise hit the next screen, for example a seat. */}
      <DoubleTapGuard popups={[screenName, messageKey, `${keyboardCloses}`]} />
    </View>
  )
}

const layer = { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } as const
const styles = StyleSheet.create({ layer, aboveLoader: { ...layer, zIndex: 101 } })
