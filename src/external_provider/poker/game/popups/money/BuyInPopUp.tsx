import { useRef, useState } from 'react'
import { ActivityIndicator, Keyboard, View } from 'react-native'
import { formatKLCValue, formatKLCValueWithSlash } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CURRENCY } from '#poker/core/currency'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import type { BuyInInfo } from '#poker/services/table/board/tableInfo'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { BuyIn } from '#poker/services/table/requests/seats'
import { AmountEntry } from './AmountEntry'
import { isAllowed } from '../../controls/amount/amountRange'
import { AutoRebuyUpdate } from './AutoRebuyUpdate'
import { BuyinError } from './BuyinError'
import { BuyinInfo } from './BuyinInfo'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { PopupText } from '../PopupText'
import { MoneyPopupStyles } from './MoneyPopupStyles'
import { TimerComponent } from './TimerComponent'

type BuyInPopUpProps = {
  table: GameDataService
  lobbyId: number
  /** Missing until the server has reserved the seat. */
  buyInData?: BuyInInfo
  /** Answers false when the choice has not reached the server. */
  onBuyInPressed: (choice: BuyIn) => Promise<boolean>
}

/** The player has chosen a seat: how much does he bring to the table? */
export const BuyInPopUp = ({ buyInData, ...props }: BuyInPopUpProps) =>
  buyInData ? (
    <PopupSheet title="Buyin">
      {/* A new reservation asks anew. */}
      <BuyInForm key={`${buyInData.tableIndex} ${buyInData.maxBuyIn}`} info={buyInData} {...props} />
    </PopupSheet>
  ) : (
    <PopupSheet>
      <ActivityIndicator
        size="large"
        color={ColorPalettesProvider.popups.text_colors.primary_text}
        style={styleOf(MoneyPopupStyles, 'loader')}
      />
    </PopupSheet>
  )

type BuyInFormProps = Omit<BuyInPopUpProps, 'buyInData'> & { info: BuyInInfo }

function BuyInForm({ table, lobbyId, info, onBuyInPressed }: BuyInFormProps) {
  const [range] = useState({ min: info.minBuyIn, max: info.maxBuyIn })
  // What is chosen shows in its own field; the popup reads it when the player is done.
  const choice = useRef({ buyIn: range.max, autoTopup: false })
  const [isSending, setSending] = useState(false)
  const [refusals, setRefusals] = useState(0)

  const buyIn = async () => {
    if (!isAllowed(range, choice.current.buyIn)) return setRefusals(refusals + 1)
    setSending(true)
    Keyboard.dismiss()
    const isSent = await onBuyInPressed({ ...choice.current, tableIndex: info.tableIndex })
    if (!isSent) setSending(false)
    return isSent
  }

  const details = {
    balance: lobbyId === StaticKey.LOBBY_PRACTICE_ID ? `${info.balance}` : `${CURRENCY} ${info.balance}`,
    buyinInfo: [
      { name: 'Buy in', value: `${formatKLCValue(range.min)}/${formatKLCValue(range.max)}` },
      { name: 'Blinds', value: formatKLCValueWithSlash(info.blinds) },
    ],
  }
  return (
    <View style={[styleOf(MoneyPopupStyles, 'body'), isSending && { pointerEvents: 'none' }]}>
      <BuyinInfo buyinInfoDetails={details} />
      <AmountEntry
        range={range}
        placeholder="Other Amount"
        editable={!info.antiBanking}
        onAmount={(amount) => (choice.current.buyIn = amount)}
      />
      {info.showAntiBanking && (
        <PopupText size={[8.645318494, 14]} colour="secondary" style={styleOf(MoneyPopupStyles, 'antiBanking')}>
          You have left the table with {info.minBuyIn} chips within the last {info.antiBankingTime} minutes, Please
          buy-in with the same amount to rejoin.
        </PopupText>
      )}
      <View style={styleOf(MoneyPopupStyles, 'buttons')}>
        <BuyinError refusals={refusals} errorUpdate={() => setRefusals(0)} />
        <PopupButton text="Buyin" onPress={buyIn} isWaiting={isSending} />
        <View style={styleOf(MoneyPopupStyles, 'timer')}>
          <TimerComponent table={table} info={info} />
        </View>
      </View>
      <AutoRebuyUpdate rebuyUpdate={(isOn) => (choice.current.autoTopup = isOn)} />
    </View>
  )
}
