import { formatKLCValue, formatMoney, sumAmounts } from '#poker/core/amounts'
import { CURRENCY } from '#poker/core/currency'
import type { AddonLoadModel } from '#poker/services/table/tournament/rebuys'
import type { PressAction } from '#shared/views/usePress'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { AddonRebuyCommon } from './AddonRebuyCommon'

type AddonPopUpProps = { data: AddonLoadModel; addonRequest: PressAction }

/** Offers the add-on during a tournament break. */
export function AddonPopUp({ data, addonRequest }: AddonPopUpProps) {
  const price = formatKLCValue(sumAmounts(data.addonBuyInAmount, data.addonEntryAmount))
  return (
    <PopupSheet title="Add-On">
      <AddonRebuyCommon
        description="Tournament is on break."
        text="Would you like to Add-On to your balance?"
        valuesArray={[
          { title: 'Add-On', value: `${formatMoney(price)} + (${data.chipsToBeAdded})` },
          { title: 'Bounty', value: formatMoney(data.bountyAmount), status: data.bountyTournament },
          { title: 'Balance', value: `${CURRENCY}${data.availableBalance}` },
        ]}
      >
        <PopupButton text="Add-On" onPress={addonRequest} />
      </AddonRebuyCommon>
    </PopupSheet>
  )
}
