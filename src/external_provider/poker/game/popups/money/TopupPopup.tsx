import { useState } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { money } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { num } from '#poker/core/num'
import { styleOf } from '#poker/core/styleOf'
import { shownTexts } from '#poker/core/texts/shownTexts'
import type { TopupInfo } from '../container/popupState'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { PopupText } from '../PopupText'
import { AmountForm } from './AmountForm'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type TopupPopupProps = {
  lobbyId: number
  /** Empty until the server has answered. */
  topupData: TopupInfo
  /** Answers false when the amount has not reached the server. */
  sendTopupAmountRequest: (amount: number) => Promise<boolean>
  /** The player has read the server's notice and still wants to top up. */
  onConfirmed: () => void
  addCashPressed: () => void
}

/** More chips for a seated player. */
export function TopupPopup({
  lobbyId,
  topupData,
  sendTopupAmountRequest,
  onConfirmed,
  addCashPressed,
}: TopupPopupProps) {
  const { topupLoad, errorCode, message = '' } = topupData
  const { LOBBY_TXT, button_Text } = shownTexts()
  const { addCash } = LOBBY_TXT
  const answers: Record<number, { text: string; button?: { text: string; onPress: () => void } }> = {
    102: {
      text: `You don't have sufficient balance to join the tables. Please ${addCash} and enjoy the play!`,
      button: { text: addCash, onPress: addCashPressed },
    },
    105: { text: message, button: { text: button_Text.ok, onPress: onConfirmed } },
  }
  const { text, button } = answers[num(errorCode)] ?? { text: message }
  return (
    <PopupSheet title="Topup">
      {topupLoad ? (
        <TopupForm lobbyId={lobbyId} offer={topupData} sendTopupAmountRequest={sendTopupAmountRequest} />
      ) : (
        <View style={styleOf(MoneyPopupStyles, 'notice')}>
          {text ? (
            <PopupText size={{ p: 10.980293994, l: 16.55171109 }}>{text}</PopupText>
          ) : (
            <ActivityIndicator size="large" color={ColorPalettesProvider.popups.text_colors.primary_text} />
          )}
          {button && <PopupButton {...button} />}
        </View>
      )}
    </PopupSheet>
  )
}

type TopupFormProps = Pick<TopupPopupProps, 'lobbyId' | 'sendTopupAmountRequest'> & { offer: TopupInfo }

function TopupForm({ lobbyId, offer, sendTopupAmountRequest }: TopupFormProps) {
  const [range] = useState({ min: num(offer.minimumBuyIn), max: num(offer.maximumBuyIn) })
  return (
    <AmountForm
      range={range}
      rangeName="Buyin"
      balance={money(offer.balance ?? 0, lobbyId)}
      blinds={offer.blind}
      buttonText="Topup"
      onSend={sendTopupAmountRequest}
    />
  )
}
