import { useState } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toNumber } from '#poker/core/toNumber'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import type { TopupInfo } from '../container/popupState'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { PopupText } from '../PopupText'
import { AmountForm } from './AmountForm'
import { MoneyPopupStyles } from './MoneyPopupStyles'

type TopupPopupProps = {
  lobbyId: number
  /** Empty until the server has responded. */
  topupData: TopupInfo
  /** Returns whether the server accepted the amount. */
  sendTopupAmountRequest: (amount: number) => Promise<boolean>
  /** Called when the player has confirmed the server's notice. */
  onConfirmed: () => void
  addCashPressed: () => void
}

/** Lets a seated player buy more chips, or shows why that isn't possible. */
export function TopupPopup({
  lobbyId,
  topupData,
  sendTopupAmountRequest,
  onConfirmed,
  addCashPressed,
}: TopupPopupProps) {
  const { topupLoad, errorCode, message = '' } = topupData
  const { LOBBY_TXT, button_Text } = getCurrentTexts()
  const { addCash } = LOBBY_TXT
  const notices: Record<number, { text: string; button?: { text: string; onPress: () => void } }> = {
    102: {
      text: `You don't have sufficient balance to join the tables. Please ${addCash} and enjoy the play!`,
      button: { text: addCash, onPress: addCashPressed },
    },
    105: { text: message, button: { text: button_Text.ok, onPress: onConfirmed } },
  }
  const { text, button } = notices[toNumber(errorCode)] ?? { text: message }
  return (
    <PopupSheet title="Topup">
      {topupLoad ? (
        <TopupForm lobbyId={lobbyId} offer={topupData} sendTopupAmountRequest={sendTopupAmountRequest} />
      ) : (
        <View style={getLayoutStyle(MoneyPopupStyles, 'notice')}>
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
  const [range] = useState({ min: toNumber(offer.minimumBuyIn), max: toNumber(offer.maximumBuyIn) })
  return (
    <AmountForm
      range={range}
      rangeName="Buyin"
      balance={formatMoney(offer.balance ?? 0, lobbyId)}
      blinds={offer.blind}
      buttonText="Topup"
      onSend={sendTopupAmountRequest}
    />
  )
}
