import { useState } from 'react'
import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { DetailsTab } from './hands/DetailsTab'
import { HandHistoryController } from './hands/HandHistoryController'
import { HandHistoryFooter } from './hands/HandHistoryFooter'
import { HandHistoryHeader } from './hands/HandHistoryHeader'
import { HandHistoryPopupStyles } from './hands/HandHistoryPopupStyles'
import { SummaryTab } from './hands/SummaryTab'
import { PopupTabs } from './PopupTabs'
import { ResponseLoader } from './shared/ResponseLoader'
import { CloseButton } from './shared/CloseButton'
import { SidePanel } from './shared/SidePanel'

type HandHistoryPopupProps = {
  table: GameDataService
  lobbyId: number
  closePopup: () => void
  /** Requests a page by its 0-based index. */
  getHandHistoryInfoForPage: (page: number) => void
}

/** The hands of the current session at a table, one at a time. The caller requests the first page. */
export function HandHistoryPopup({ table, lobbyId, closePopup, getHandHistoryInfoForPage }: HandHistoryPopupProps) {
  const [history] = useState(() => new HandHistoryController(getHandHistoryInfoForPage))
  const [tab, chooseTab] = useState(0)
  const { isLoading, hand, index, totalCount } = useViewState(history.view)
  useEvent(table, 'HandHistoryResponse', history.showResponse)
  const onClosed = () => {
    history.close()
    closePopup()
  }
  return (
    <SidePanel label="Hand history" side="left" onClosed={onClosed}>
      {(close) => {
        if (isLoading) return <ResponseLoader />
        if (!hand)
          return (
            <View style={getLayoutStyle(HandHistoryPopupStyles, 'empty')}>
              {!StaticKey.IS_DESKTOP_BROWSER && (
                <View style={getLayoutStyle(HandHistoryPopupStyles, 'emptyClose')}>
                  <CloseButton onPress={close} />
                </View>
              )}
              <Text style={getLayoutStyle(HandHistoryPopupStyles, 'emptyText')}>
                {StaticKey.LOCALE_DATA.handHistoryPopupList.emptyHandHistory}
              </Text>
            </View>
          )
        return (
          <>
            <HandHistoryHeader {...hand} onCloseBtn={close} />
            <View style={getLayoutStyle(HandHistoryPopupStyles, 'tabs')}>
              <PopupTabs names={['Summary', 'Details']} selectedIndex={tab} tabSelected={chooseTab} />
            </View>
            {tab === 0 ? (
              <SummaryTab hand={hand} lobbyId={lobbyId} />
            ) : (
              <DetailsTab roundDetails={hand.roundDetails} lobbyId={lobbyId} />
            )}
            <HandHistoryFooter
              totalHandIdCount={totalCount}
              currentHandIdIndex={index}
              showHandHistoryPopup={history.updateHandHistoryData}
            />
          </>
        )
      }}
    </SidePanel>
  )
}
