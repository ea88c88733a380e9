import { useState } from 'react'
import { View } from 'react-native'
import { EMOJIS } from '#poker/customer_build_config/images/EMOJIS'
import { THROWABLE_EMOJIS } from '#poker/customer_build_config/images/THROWABLE_EMOJIS'
import { isOwn } from '#poker/services/table/self'
import { PopupTabs } from '../PopupTabs'
import type { StatisticsPopUpProps, UserStatsModel } from './StatisticsPopUpProps'
import { PlayerEmoji } from './PlayerEmoji'
import { PlayerStatistics } from './PlayerStatistics'
import { StatisticsPopupStyles } from './StatisticsPopupStyles'

/** Figures and emoji of one player. At an anonymous table nobody sees how the others play. */
export function StatisticsListContainer(props: StatisticsPopUpProps & { userStatsModel: UserStatsModel }) {
  const { table, playerModel, userStatsModel, closePopup } = props
  const [selected, select] = useState(props.initialTab ?? 0)
  const { playerStatus, anonymousTable } = table.boardModel
  const isPlaying = playerStatus.playerInGame
  const isSelf = isOwn(playerModel.userId)
  const isHidden = !!anonymousTable && !isSelf
  const tabs = isHidden
    ? { names: ['Emoji'], chosen: isPlaying ? 0 : -1 }
    : { names: ['Player Stats', 'Emoji'], chosen: selected }
  return (
    <>
      <View style={StatisticsPopupStyles.tabs}>
        <PopupTabs {...tabs} tabSelected={(index) => isPlaying && select(index)} />
      </View>
      {playerModel.userName !== '' &&
        (selected === 0 && !isHidden ? (
          <PlayerStatistics {...props} {...userStatsModel} />
        ) : (
          <PlayerEmoji
            data={Object.values(isSelf ? EMOJIS : THROWABLE_EMOJIS)}
            disabled={!!anonymousTable && !isPlaying}
            onClickEmoji={(index) => props.onClickEmoji(playerModel, index)}
            closePopUp={closePopup}
          />
        ))}
    </>
  )
}
