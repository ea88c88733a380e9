import type { ComponentProps } from 'react'
import { StatisticsPopUp } from '../../info/StatisticsPopUp'
import type { TableViewProps } from '../../TableViewProps'
import { BuyInPopUp } from '../money/BuyInPopUp'
import { TopupPopup } from '../money/TopupPopup'
import { AddCash } from '../notices/AddCash'
import { TableWarningPopup } from '../notices/TableWarningPopup'
import { PopupFrame } from '../PopupFrame'
import { AddonPopUp } from '../tournament/AddonPopUp'
import { ManualRebuyPopUp } from '../tournament/ManualRebuyPopUp'
import { RebuyPopUp } from '../tournament/RebuyPopUp'
import { ResultPopup } from '../tournament/ResultPopup'
import {
  type Change,
  closeStatistics,
  closeTopup,
  showAddon,
  showInsufficientBalance,
  showManualRebuy,
  showRebuy,
} from './openings'
import type { PopupController } from './PopupController'
import type { PopupState } from './popupState'
import { closeResult } from './tournamentPopups'

const TALL = 0.97

const Frame = (props: ComponentProps<typeof PopupFrame>) => <PopupFrame width={0.46} {...props} />

type FramedPopupsProps = Omit<TableViewProps, 'actions'> & { popups: PopupState; controller: PopupController }

/** Popups that slide up over the table, later ones above earlier ones. */
export function FramedPopups({ table, record, popups, controller }: FramedPopupsProps) {
  const { boardId, lobbyId } = record
  const { rebuyOffer, manualRebuyOffer, addonOffer, statisticsPlayer, resultInfo } = popups
  const close = (change: Change) => () => controller.change(change)
  return (
    <>
      {popups.openBuyIn && (
        <Frame
          boardId={boardId}
          height={[0.578817734, TALL]}
          disableTintClick
          isCloseBtnEnabled={popups.isBuyInCloseBtnEnabled}
          closePopup={() => void controller.closeBuyInPopUp()}
        >
          <BuyInPopUp
            table={table}
            lobbyId={lobbyId}
            buyInData={popups.storedBuyInInfo}
            onBuyInPressed={controller.onBuyInPressed}
          />
        </Frame>
      )}
      {popups.openStatistics && statisticsPlayer && (
        <Frame boardId={boardId} height={[0.779704433, TALL]} isStatsPopup closePopup={close(closeStatistics)}>
          <StatisticsPopUp
            table={table}
            lobbyId={lobbyId}
            playerModel={statisticsPlayer}
            initialTab={popups.statisticsInitialTab}
            selfEmojiOnly={popups.statisticsSelfEmojiOnly}
            onClickEmoji={controller.onClickEmoji}
            sendPlayerNotesRequest={(note) => void table.sendPlayerNotesRequest(note)}
            closePopup={close(closeStatistics)}
          />
        </Frame>
      )}
      {popups.openReBuyPopUp && rebuyOffer && (
        <Frame
          boardId={boardId}
          height={[rebuyOffer.bountyTournament ? 0.569704433 : 0.519704433, TALL]}
          disableTintClick
          isCloseBtnEnabled={!popups.disableReBuyPopUpCloseBtn}
          closePopup={() => void controller.sendRebuyRequest()}
        >
          <RebuyPopUp
            data={rebuyOffer}
            rebuyRequest={(answer) => void controller.sendRebuyRequest(answer)}
            closePopupCB={close(showRebuy(false))}
          />
        </Frame>
      )}
      {popups.openManualReBuyPopUp && manualRebuyOffer && (
        <Frame boardId={boardId} height={[0.45, TALL]} closePopup={close(showManualRebuy(false))}>
          <ManualRebuyPopUp
            data={manualRebuyOffer}
            manualRebuyRequest={() => void table.manualRebuyRequest(record.roomId)}
            closePopup={close(showManualRebuy(false))}
          />
        </Frame>
      )}
      {popups.addOnPopUp && addonOffer && (
        <Frame
          boardId={boardId}
          height={[addonOffer.bountyTournament ? 0.555665025 : 0.533497537, TALL]}
          closePopup={close(showAddon(false))}
        >
          <AddonPopUp
            data={addonOffer}
            addonRequest={() => void table.sendAddonRequest(record.roomId)}
            closePopup={close(showAddon(false))}
          />
        </Frame>
      )}
      {popups.openTopupPopup && (
        <Frame boardId={boardId} height={[0.578817734, TALL]} isBuyInpopup closePopup={close(closeTopup)}>
          <TopupPopup
            topupData={popups.topupInfo}
            sendTopupAmountRequest={controller.sendTopupAmount}
            onConfirmed={controller.confirmTopup}
            addCashPressed={controller.onAddCashPressed}
          />
        </Frame>
      )}
      {popups.showSufficentBalancePopup && (
        <Frame boardId={boardId} height={[0.304679803, 0.6]} closePopup={close(showInsufficientBalance(false))}>
          <AddCash lobbyId={lobbyId} title="Alert" onOkButtonPressed={controller.onAddCashPressed} />
        </Frame>
      )}
      {popups.showWarningAlert && (
        <Frame
          boardId={boardId}
          height={[0.26, 0.6]}
          showCloseBtn={false}
          disableTintClick
          closePopup={controller.leaveTable}
        >
          <TableWarningPopup
            headingText="Alert"
            errorText={popups.tableAlertMessage}
            buttonName="Close Game"
            onOkButtonPressed={controller.leaveTable}
          />
        </Frame>
      )}
      {resultInfo?.showResult && (
        <Frame boardId={boardId} height={[0.48, TALL]} closePopup={close(closeResult)}>
          <ResultPopup result={resultInfo} onOkButtonPressed={controller.exitTable} />
        </Frame>
      )}
    </>
  )
}
