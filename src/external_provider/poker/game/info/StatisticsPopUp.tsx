import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { toNumber } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { EMOJIS } from '#poker/customer_build_config/images/EMOJIS'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { PopupSheet } from '../popups/PopupSheet'
import { PlayerEmoji } from './player/PlayerEmoji'
import { StatisticsListContainer } from './player/StatisticsListContainer'
import type { StatisticsPopUpProps, UserStatsModel } from './player/StatisticsPopUpProps'
import { StatisticsPopupStyles } from './player/StatisticsPopupStyles'
import { StatisticsSubHeader } from './player/StatisticsSubHeader'
import { ResponseLoader } from './shared/ResponseLoader'

/**
 * A popup with a player's statistics, notes about the player and emoji. The caller requests the statistics. With
 * `selfEmojiOnly`, only the emoji are shown.
 */
export function StatisticsPopUp(props: StatisticsPopUpProps) {
  // Announces that the tables must not be swiped while the popup is open. No view subscribes to this event at present,
  // because `GameCommonPopup` captures the touches.
  useEffect(() => {
    emitPokerEvent('TABLE_SCROLL_UPDATE', false)
    return () => {
      emitPokerEvent('TABLE_SCROLL_UPDATE', true)
      MultiClickHandler.getInstance().disable()
    }
  }, [])
  return props.selfEmojiOnly ? (
    <PopupSheet title="Emoji">
      <PlayerEmoji
        data={Object.values(EMOJIS)}
        onClickEmoji={(index) => props.onClickEmoji(props.playerModel, index)}
        closePopUp={props.closePopup}
      />
    </PopupSheet>
  ) : (
    <PlayerStatsPopup {...props} />
  )
}

function PlayerStatsPopup(props: StatisticsPopUpProps) {
  const { table, playerModel, lobbyId } = props
  const [userStatsModel, setStats] = useState<UserStatsModel>()
  useEvent(table, PokerEventNames.UPDATE_USER_STATS, (response) => {
    // Ignore a late response about a player viewed earlier.
    if (toNumber(response.userId, playerModel.userId) !== playerModel.userId) return
    setStats(response)
    MultiClickHandler.getInstance().disable()
  })
  return (
    <PopupSheet title="Player Stats">
      <StatisticsSubHeader table={table} playerModel={playerModel} lobbyId={lobbyId} />
      <View style={StatisticsPopupStyles.body}>
        {userStatsModel ? <StatisticsListContainer {...props} userStatsModel={userStatsModel} /> : <ResponseLoader />}
      </View>
    </PopupSheet>
  )
}
