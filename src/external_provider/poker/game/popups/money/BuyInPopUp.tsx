import { useMemo, useRef } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { BuyInInfo } from '#poker/services/table/board/tableInfo'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { BuyIn } from '#poker/services/table/requests/seats'
import { AmountForm } from './AmountForm'
import { AutoRebuyUpdate } from './AutoRebuyUpdate'
import { PopupSheet } from '../PopupSheet'
import { PopupText } from '../PopupText'
import { MoneyPopupStyles } from './MoneyPopupStyles'
import { TimerComponent } from './TimerComponent'

type BuyInPopUpProps = {
  table: GameDataService
  lobbyId: number
  /** Undefined until the server has reserved the seat. */
  buyInData?: BuyInInfo
  /** Returns whether the server accepted the buy-in. */
  onBuyInPressed: (choice: BuyIn) => Promise<boolean>
}

/** Lets the player choose how many chips to bring to the table. */
export const BuyInPopUp = ({ buyInData, ...props }: BuyInPopUpProps) =>
  buyInData ? (
    <PopupSheet title="Buyin">
      <BuyInForm info={buyInData} {...props} />
    </PopupSheet>
  ) : (
    <PopupSheet>
      <ActivityIndicator
        size="large"
        color={ColorPalettesProvider.popups.text_colors.primary_text}
        style={getLayoutStyle(MoneyPopupStyles, 'loader')}
      />
    </PopupSheet>
  )

type BuyInFormProps = Omit<BuyInPopUpProps, 'buyInData'> & { info: BuyInInfo }

function BuyInForm({ table, lobbyId, info, onBuyInPressed }: BuyInFormProps) {
  const { minBuyIn: min, maxBuyIn: max } = info
  const range = useMemo(() => ({ min, max }), [min, max])
  const autoTopup = useRef(false)
  return (
    <AmountForm
      range={range}
      rangeName="Buy in"
      balance={formatMoney(info.balance, lobbyId)}
      blinds={info.blinds}
      placeholder="Other Amount"
      editable={!info.antiBanking}
      buttonText="Buyin"
      onSend={(buyIn) => onBuyInPressed({ buyIn, autoTopup: autoTopup.current, tableIndex: info.tableIndex })}
      notice={
        info.showAntiBanking && (
          <PopupText
            size={{ p: 8.645318494, l: 14 }}
            colour="secondary"
            style={getLayoutStyle(MoneyPopupStyles, 'antiBanking')}
          >
            You have left the table with {info.minBuyIn} chips within the last {info.antiBankingTime} minutes, Please
            buy-in with the same amount to rejoin.
          </PopupText>
        )
      }
      timer={
        <View style={getLayoutStyle(MoneyPopupStyles, 'timer')}>
          <TimerComponent table={table} info={info} />
        </View>
      }
    >
      <AutoRebuyUpdate rebuyUpdate={(isOn) => (autoTopup.current = isOn)} />
    </AmountForm>
  )
}
