import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomLoader } from '#poker/core/CustomLoader'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { useViewState } from '#shared/useViewState'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import type { PressAction } from '#shared/views/usePress'
import { yieldedKeyboards } from '#shared/views/useYieldingKeyboard'
import { TilesAbove } from '#poker/game/controls/TilesAbove'
import { ActionPopup } from '#poker/game/popups/ActionPopup'
import { WaitingTable } from '#poker/game/popups/notices/WaitingTable'
import { LobbyActiveTable } from '../lobby/LobbyActiveTable'
import { MainPopUpController } from './MainPopUpController'

type MainPopUpContainerProps = {
  /** The screen in front. */
  screenName: string
  onSessionExpiry: PressAction
}

/** Loader, lost connection, messages and the end of a session, over whichever poker screen is in front. */
export function MainPopUpContainer({ screenName, onSessionExpiry }: MainPopUpContainerProps) {
  const [popUps] = useState(() => new MainPopUpController())
  const view = useViewState(popUps.view)
  useEffect(() => popUps.start(), [popUps])
  const yielded = useViewState(yieldedKeyboards)
  // A table has a connection of its own, and goes on without the lobby's.
  const isAtTable = screenName === SCREEN_NAMES.GAME
  // Under the hint nobody could read a message.
  const isLost = view.showDisconnectPopup && !isAtTable && !view.message?.status
  const canWait = view.message?.status && (!view.message.onOkay || view.message.laterText)
  return (
    <View style={styles.layer}>
      {view.sessionExpiry && (
        <ActionPopup errorText={view.sessionText} showOkButton onOkButtonPressed={onSessionExpiry} />
      )}
      {/* Above the end of a session too: nobody is signed out without a network, and he has to read why. */}
      {view.message?.status && (
        <ActionPopup
          headingText={view.message.heading}
          errorText={view.message.message}
          showOkButton={!view.message.isWaiting}
          okText={view.message.okayText}
          onOkButtonPressed={popUps.closePopup}
          showCancelButton={!!view.message.laterText}
          cancelText={view.message.laterText}
          onCancelButtonPress={popUps.putOff}
        />
      )}
      {canWait && <TilesAbove onClick={popUps.goToTable} />}
      <WaitingTable />
      {(view.loading || isLost) && (
        <CustomLoader
          showLoader
          text={isLost ? `Reconnecting... \n${view.disconnectText}` : view.loaderText || 'Loading...'}
          showBgColor={isLost || view.showLoaderBgColor}
          isDisconnect={isLost}
        />
      )}
      {/* His tables go on without the lobby, and one of them may be waiting for him. */}
      {isLost && (
        <View style={styles.aboveLoader}>
          <LobbyActiveTable />
        </View>
      )}
      {/* The second tap on "Yes, exit" was not meant for the lobby, nor that on a table's row for one of its seats. */}
      <SecondTapCover popups={[screenName, view.message?.status ? 'message' : '', `${yielded}`]} />
    </View>
  )
}

const layer = { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } as const
const styles = StyleSheet.create({ layer, aboveLoader: { ...layer, zIndex: 101 } })
