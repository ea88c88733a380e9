import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomLoader } from '#poker/core/CustomLoader'
import { useViewState } from '#shared/useViewState'
import { ActionPopup } from '#poker/game/popups/ActionPopup'
import { MainPopUpController, type PopUpView } from './MainPopUpController'

/** Loader, lost connection, messages and the end of a session, over whichever poker screen is in front. */
export function MainPopUpContainer({ onSessionExpiry }: { onSessionExpiry: () => void }) {
  const [popUps] = useState(() => new MainPopUpController())
  const view = useViewState(popUps.view)
  useEffect(() => popUps.start(), [popUps])
  return (
    <View style={styles.layer}>
      {/* After the end of a session nothing else matters. */}
      {view.sessionExpiry ? (
        <ActionPopup errorText={view.sessionText} showOkButton onOkButtonPressed={onSessionExpiry} />
      ) : (
        view.message?.status && (
          <ActionPopup errorText={view.message.message} showOkButton onOkButtonPressed={popUps.closePopup} />
        )
      )}
      {view.loading && (
        <CustomLoader
          showLoader
          text={loaderText(view)}
          showBgColor={view.showLoaderBgColor}
          isDisconnect={view.showDisconnectPopup}
        />
      )}
    </View>
  )
}

const loaderText = (view: PopUpView) =>
  view.showDisconnectPopup ? `Reconnecting... \n${view.disconnectText}` : view.loaderText || 'Loading...'

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } })
