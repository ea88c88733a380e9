import type { ManualRebuyModel } from '#poker/services/table/tournament/rebuys'
import type { PressAction } from '#shared/views/usePress'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { AddonRebuyCommon } from './AddonRebuyCommon'

type ManualRebuyPopUpProps = { data: ManualRebuyModel; manualRebuyRequest: PressAction; closePopup: () => void }

/** The rebuy popup that opens on the player's request. `RebuyPopUp` is the one that opens automatically. */
export const ManualRebuyPopUp = ({ data, manualRebuyRequest, closePopup }: ManualRebuyPopUpProps) => (
  <PopupSheet title="Rebuy">
    <AddonRebuyCommon
      description={'You are completely out of chips.\n Do you want to try again?'}
      valuesArray={[
        { title: 'Rebuy', value: data.rebuyBuyInAmount },
        { title: 'Chips', value: data.chips },
      ]}
    >
      <PopupButton text="Rebuy" onPress={manualRebuyRequest} />
      <PopupButton text="Leave" onPress={closePopup} isSecondary />
    </AddonRebuyCommon>
  </PopupSheet>
)
