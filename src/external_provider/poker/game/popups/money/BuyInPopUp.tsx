import { useRef, useState } from 'react'
import { ActivityIndicator, Keyboard, Text, View } from 'react-native'
import { formatKLCValue, formatKLCValueWithSlash } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CURRENCY } from '#poker/core/currency'
import { styleOf } from '#poker/core/styleOf'
import type { BuyInInfo } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { BuyIn } from '#poker/services/table/requests/seats'
import { CustomButton } from '../CustomButton'
import { AmountEntry } from './AmountEntry'
import { isAllowed } from './amountRange'
import { AutoRebuyUpdate } from './AutoRebuyUpdate'
import { BuyinError } from './BuyinError'
import { BuyinInfo } from './BuyinInfo'
import { moneyButton } from './moneyButton'
import { MoneyPopupStyles } from './MoneyPopupStyles'
import { TimerComponent } from './TimerComponent'

export type BuyInPopUpProps = {
  table: GameDataService
  lobbyId: number
  /** Missing until the server has reserved the seat. */
  buyInData?: BuyInInfo
  /** Answers false when the choice has not reached the server. */
  onBuyInPressed: (choice: BuyIn) => Promise<boolean>
}

const PLAY_MONEY = 4

/** The player has chosen a seat: how much does he bring to the table? */
export function BuyInPopUp({ buyInData, ...props }: BuyInPopUpProps) {
  return (
    <View style={styleOf(MoneyPopupStyles, 'sheet')}>
      {buyInData ? (
        // A new reservation asks anew.
        <BuyInForm key={`${buyInData.tableIndex} ${buyInData.maxBuyIn}`} info={buyInData} {...props} />
      ) : (
        <ActivityIndicator
          size="large"
          color={ColorPalettesProvider.popups.text_colors.primary_text}
          style={styleOf(MoneyPopupStyles, 'loader')}
        />
      )}
    </View>
  )
}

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
  }

  const details = {
    balance: lobbyId === PLAY_MONEY ? `${info.balance}` : `${CURRENCY} ${info.balance}`,
    buyinInfo: [
      { name: 'Buy in', value: `${formatKLCValue(range.min)}/${formatKLCValue(range.max)}` },
      { name: 'Blinds', value: formatKLCValueWithSlash(info.blinds) },
    ],
  }
  return (
    <>
      <View style={styleOf(MoneyPopupStyles, 'heading')}>
        <Text style={styleOf(MoneyPopupStyles, 'title')}>Buyin</Text>
      </View>
      <View style={[styleOf(MoneyPopupStyles, 'body'), isSending && { pointerEvents: 'none' }]}>
        <BuyinInfo buyinInfoDetails={details} />
        <AmountEntry
          range={range}
          placeholder="Other Amount"
          editable={!info.antiBanking}
          onAmount={(amount) => (choice.current.buyIn = amount)}
        />
        {info.showAntiBanking && (
          <Text style={styleOf(MoneyPopupStyles, 'antiBanking')}>
            You have left the table with {info.minBuyIn} chips within the last {info.antiBankingTime} minutes, Please
            buy-in with the same amount to rejoin.
          </Text>
        )}
        <View style={styleOf(MoneyPopupStyles, 'buttons')}>
          <BuyinError refusals={refusals} errorUpdate={() => setRefusals(0)} />
          <CustomButton data={moneyButton('Buyin', () => void buyIn())} showLoader={isSending} disbleBtn={isSending} />
          <TimerComponent table={table} info={info} />
        </View>
        <AutoRebuyUpdate rebuyUpdate={(isOn) => (choice.current.autoTopup = isOn)} />
      </View>
    </>
  )
}
