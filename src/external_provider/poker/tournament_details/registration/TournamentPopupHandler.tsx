import { StyleSheet, View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import type { RegistrationResponse } from '#poker/services/protocol/tournamentDetails'
import type { RegistrationController, RegistrationView } from './RegistrationController'
import { TournamentDetailsLobbyPopup } from './TournamentDetailsLobbyPopup'

type TournamentPopupHandlerProps = {
  registration: RegistrationController
  onRegistrationOkPressed: (registerType: number) => Promise<RegistrationResponse | undefined>
  showBuyinAmount: boolean
}

/** Asks for confirmation before the player registers or unregisters, and shows the server's response. */
export function TournamentPopupHandler(props: TournamentPopupHandlerProps) {
  const { registration } = props
  const view = useViewState(registration.view)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.SET_SHOW_ACTION_POPUP, registration.updateShowPopup)
  return (
    <>
      {view.kind !== 'idle' && <RegistrationPopup {...props} view={view} />}
      <DoubleTapGuard popups={view.kind === 'idle' ? [] : [view.kind]} />
    </>
  )
}

type RegistrationPopupProps = TournamentPopupHandlerProps & {
  view: Exclude<RegistrationView, { kind: 'idle' }>
}

function RegistrationPopup({ registration, view, ...props }: RegistrationPopupProps) {
  const { onRegistrationOkPressed, showBuyinAmount } = props
  if (view.kind === 'result')
    return (
      <TournamentDetailsLobbyPopup
        key="result"
        text={view.message}
        button={StaticKey.LOCALE_DATA.button_Text.ok}
        onButtonPress={registration.closePopUp}
        onClosed={registration.closePopUp}
      />
    )
  const { confirmation, showLoader } = view
  const balance = formatMoney(StaticKey.PROFILE_INFO_DATA?.realBalance ?? 0)
  return (
    <>
      <TournamentDetailsLobbyPopup
        key="confirmation"
        text={confirmation.text}
        amounts={
          showBuyinAmount
            ? [
                ['Buy-In', confirmation.buyIn],
                ['My Balance', balance],
              ]
            : []
        }
        button={confirmation.button}
        showLoader={showLoader}
        onButtonPress={() => registration.onRegistrationOkPress(confirmation, onRegistrationOkPressed)}
        onClosed={registration.closePopUp}
      />
      {/* Blocks taps until the server responds. React Native removes empty views without `collapsable={false}`. */}
      {showLoader && <View style={styles.cover} collapsable={false} />}
    </>
  )
}

const styles = StyleSheet.create({ cover: StyleSheet.absoluteFill })
