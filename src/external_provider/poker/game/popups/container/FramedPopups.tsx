import type { ComponentProps } from 'react'
import { StatisticsPopUp } from '../../info/StatisticsPopUp'
import { StaticKey } from '#poker/core/StaticKey'
import { saveNote } from '#poker/services/table/talk/saveNote'
import { BuyInPopUp } from '../money/BuyInPopUp'
import { TopupPopup } from '../money/TopupPopup'
import { AddCash } from '../notices/AddCash'
import { TableWarningPopup } from '../notices/TableWarningPopup'
import { PopupFrame } from '../PopupFrame'
import { AddonPopUp } from '../tournament/AddonPopUp'
import { ManualRebuyPopUp } from '../tournament/ManualRebuyPopUp'
import { RebuyPopUp } from '../tournament/RebuyPopUp'
import { ResultPopup } from '../tournament/ResultPopup'
import { WinningPopup } from '../tournament/WinningPopup'
import type { PopupRenderers } from './PopupRenderers'
import { showResult } from './tournamentPopups'

const MAX_HEIGHT_FRACTION = 0.97

const NarrowPopupFrame = (props: ComponentProps<typeof PopupFrame>) => <PopupFrame width={0.46} {...props} />

/** Render functions for popups that slide up over the table. */
export const framedPopups: PopupRenderers<
  'buyIn' | 'statistics' | 'rebuy' | 'manualRebuy' | 'addOn' | 'topup' | 'addCash' | 'warning' | 'result'
> = {
  buyIn: ({ info }, { table, record: { boardId, lobbyId }, controller }) => (
    <NarrowPopupFrame
      boardId={boardId}
      height={{ p: 0.578817734, l: MAX_HEIGHT_FRACTION }}
      desktopSize={[0.429166667, 0.720399429]}
      disableTintClick
      isCloseBtnEnabled={info !== undefined}
      closePopup={controller.closeBuyInPopUp}
    >
      <BuyInPopUp
        table={table}
        lobbyId={lobbyId}
        buyInData={info}
        onBuyInPressed={controller.purchases.onBuyInPressed}
      />
    </NarrowPopupFrame>
  ),

  statistics: ({ player, initialTab, selfEmojiOnly }, { table, record: { boardId, lobbyId }, controller }) => (
    <NarrowPopupFrame
      boardId={boardId}
      height={{ p: 0.779704433, l: MAX_HEIGHT_FRACTION }}
      desktopSize={[0.520833333, 0.820256776]}
      isStatsPopup
      closePopup={() => controller.close('statistics')}
    >
      <StatisticsPopUp
        table={table}
        lobbyId={lobbyId}
        playerModel={player}
        initialTab={initialTab}
        selfEmojiOnly={selfEmojiOnly}
        onClickEmoji={controller.onClickEmoji}
        sendPlayerNotesRequest={(note) => saveNote(table, note)}
        closePopup={() => controller.close('statistics')}
      />
    </NarrowPopupFrame>
  ),

  /**
   * Has no close button, because a player who closed the offer by mistake would be out of the tournament. The popup
   * closes after a choice or when the time is up.
   */
  rebuy: ({ offer }, { record, controller }) => (
    <NarrowPopupFrame
      boardId={record.boardId}
      height={{ p: offer.bountyTournament ? 0.569704433 : 0.519704433, l: MAX_HEIGHT_FRACTION }}
      desktopSize={[0.429166667, 0.587731812]}
      disableTintClick
      showCloseBtn={false}
      closePopup={() => controller.close('rebuy')}
    >
      <RebuyPopUp
        data={offer}
        rebuyRequest={controller.purchases.sendRebuyRequest}
        closePopupCB={controller.endRebuyOffer}
      />
    </NarrowPopupFrame>
  ),

  manualRebuy: ({ offer }, { record, controller }) => (
    <NarrowPopupFrame
      boardId={record.boardId}
      height={{ p: 0.45, l: MAX_HEIGHT_FRACTION }}
      desktopSize={[0.429166667, 0.5]}
      closePopup={() => controller.close('manualRebuy')}
    >
      <ManualRebuyPopUp
        data={offer}
        manualRebuyRequest={controller.purchases.buyAgain}
        closePopup={() => controller.close('manualRebuy')}
      />
    </NarrowPopupFrame>
  ),

  addOn: ({ offer }, { record, controller }) => (
    <NarrowPopupFrame
      boardId={record.boardId}
      height={{ p: offer.bountyTournament ? 0.555665025 : 0.533497537, l: MAX_HEIGHT_FRACTION }}
      desktopSize={[0.429166667, 0.559201141]}
      closePopup={() => controller.close('addOn')}
    >
      <AddonPopUp data={offer} addonRequest={controller.purchases.buyAddOn} />
    </NarrowPopupFrame>
  ),

  topup: ({ info }, { record, controller }) => (
    <NarrowPopupFrame
      boardId={record.boardId}
      height={{ p: 0.578817734, l: MAX_HEIGHT_FRACTION }}
      desktopSize={[0.429166667, 0.679029957]}
      isBuyInpopup
      closePopup={() => controller.close('topup')}
    >
      <TopupPopup
        lobbyId={record.lobbyId}
        topupData={info}
        sendTopupAmountRequest={controller.purchases.sendTopupAmount}
        onConfirmed={controller.purchases.confirmTopup}
        addCashPressed={controller.purchases.onAddCashPressed}
      />
    </NarrowPopupFrame>
  ),

  addCash: (_popup, { record: { boardId, lobbyId }, controller }) => (
    <NarrowPopupFrame
      boardId={boardId}
      height={{ p: 0.304679803, l: 0.6 }}
      desktopSize={[0.48, 0.304679803]}
      showCloseBtn={!StaticKey.IS_DESKTOP_BROWSER}
      closePopup={() => controller.close('addCash')}
    >
      <AddCash lobbyId={lobbyId} title="Alert" onOkButtonPressed={controller.purchases.onAddCashPressed} />
    </NarrowPopupFrame>
  ),

  warning: ({ text }, { record, controller }) => (
    <NarrowPopupFrame
      boardId={record.boardId}
      height={{ p: 0.26, l: 0.6 }}
      desktopSize={[0.5, 0.338]}
      showCloseBtn={false}
      disableTintClick
      closePopup={controller.leaveTable}
    >
      <TableWarningPopup
        headingText="Alert"
        errorText={text}
        buttonName="Close Game"
        onOkButtonPressed={controller.leaveTable}
      />
    </NarrowPopupFrame>
  ),

  result: ({ result }, { record, controller }) =>
    result.showWinning ? (
      <WinningPopup onEnd={() => controller.change(showResult)} />
    ) : (
      <NarrowPopupFrame
        boardId={record.boardId}
        height={{ p: 0.48, l: MAX_HEIGHT_FRACTION }}
        desktopSize={[0.429166667, 0.5]}
        closePopup={controller.closeResult}
      >
        <ResultPopup result={result} onOkButtonPressed={controller.leaveTable} />
      </NarrowPopupFrame>
    ),
}
