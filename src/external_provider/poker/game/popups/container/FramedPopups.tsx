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
import type { PopupViews } from './PopupViews'
import { showResult } from './tournamentPopups'

const TALL = 0.97

const Frame = (props: ComponentProps<typeof PopupFrame>) => <PopupFrame width={0.46} {...props} />

/** Popups that slide up over the table. */
export const framedPopups: PopupViews<
  'buyIn' | 'statistics' | 'rebuy' | 'manualRebuy' | 'addOn' | 'topup' | 'addCash' | 'warning' | 'result'
> = {
  buyIn: ({ info }, { table, record: { boardId, lobbyId }, controller }) => (
    <Frame
      boardId={boardId}
      height={{ p: 0.578817734, l: TALL }}
      desk={[0.429166667, 0.720399429]}
      disableTintClick
      isCloseBtnEnabled={info !== undefined}
      closePopup={controller.closeBuyInPopUp}
    >
      <BuyInPopUp table={table} lobbyId={lobbyId} buyInData={info} onBuyInPressed={controller.money.onBuyInPressed} />
    </Frame>
  ),

  statistics: ({ player, initialTab, selfEmojiOnly }, { table, record: { boardId, lobbyId }, controller }) => (
    <Frame
      boardId={boardId}
      height={{ p: 0.779704433, l: TALL }}
      desk={[0.520833333, 0.820256776]}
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
    </Frame>
  ),

  /** No cross: one tap on it would end the tournament. It is answered, or its time ends it. */
  rebuy: ({ offer }, { record, controller }) => (
    <Frame
      boardId={record.boardId}
      height={{ p: offer.bountyTournament ? 0.569704433 : 0.519704433, l: TALL }}
      desk={[0.429166667, 0.587731812]}
      disableTintClick
      showCloseBtn={false}
      closePopup={() => controller.close('rebuy')}
    >
      <RebuyPopUp
        data={offer}
        rebuyRequest={controller.money.sendRebuyRequest}
        closePopupCB={() => controller.close('rebuy')}
      />
    </Frame>
  ),

  manualRebuy: ({ offer }, { record, controller }) => (
    <Frame
      boardId={record.boardId}
      height={{ p: 0.45, l: TALL }}
      desk={[0.429166667, 0.5]}
      closePopup={() => controller.close('manualRebuy')}
    >
      <ManualRebuyPopUp
        data={offer}
        manualRebuyRequest={controller.money.buyAgain}
        closePopup={() => controller.close('manualRebuy')}
      />
    </Frame>
  ),

  addOn: ({ offer }, { record, controller }) => (
    <Frame
      boardId={record.boardId}
      height={{ p: offer.bountyTournament ? 0.555665025 : 0.533497537, l: TALL }}
      desk={[0.429166667, 0.559201141]}
      closePopup={() => controller.close('addOn')}
    >
      <AddonPopUp data={offer} addonRequest={controller.money.buyAddOn} />
    </Frame>
  ),

  topup: ({ info }, { record, controller }) => (
    <Frame
      boardId={record.boardId}
      height={{ p: 0.578817734, l: TALL }}
      desk={[0.429166667, 0.679029957]}
      isBuyInpopup
      closePopup={() => controller.close('topup')}
    >
      <TopupPopup
        lobbyId={record.lobbyId}
        topupData={info}
        sendTopupAmountRequest={controller.money.sendTopupAmount}
        onConfirmed={controller.money.confirmTopup}
        addCashPressed={controller.money.onAddCashPressed}
      />
    </Frame>
  ),

  addCash: (_popup, { record: { boardId, lobbyId }, controller }) => (
    <Frame
      boardId={boardId}
      height={{ p: 0.304679803, l: 0.6 }}
      desk={[0.48, 0.304679803]}
      showCloseBtn={!StaticKey.IS_DESKTOP_BROWSER}
      closePopup={() => controller.close('addCash')}
    >
      <AddCash lobbyId={lobbyId} title="Alert" onOkButtonPressed={controller.money.onAddCashPressed} />
    </Frame>
  ),

  warning: ({ text }, { record, controller }) => (
    <Frame
      boardId={record.boardId}
      height={{ p: 0.26, l: 0.6 }}
      desk={[0.5, 0.338]}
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
    </Frame>
  ),

  result: ({ result }, { record, controller }) =>
    result.showWinning ? (
      <WinningPopup onEnd={() => controller.change(showResult)} />
    ) : (
      <Frame
        boardId={record.boardId}
        height={{ p: 0.48, l: TALL }}
        desk={[0.429166667, 0.5]}
        closePopup={controller.closeResult}
      >
        <ResultPopup result={result} onOkButtonPressed={controller.leaveTable} />
      </Frame>
    ),
}
