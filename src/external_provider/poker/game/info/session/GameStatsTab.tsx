import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getNonNullValues } from '#poker/core/maps'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameStats } from '#poker/services/protocol/account'
import { formatStatsAmount, isLoss } from '../shared/money'
import { getDisplayedPlayerName } from '../shared/displayedPlayerName'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import { MySessionStats } from './MySessionStats'
import { formatProfit } from './sessionStatistics'

type GameStatsTabProps = { gameStatsInfo: GameStats; isInGame: boolean; lobbyId: number }

const { error_text } = ColorPalettesProvider.popups.text_colors

/**
 * The winnings of the seated players, and the player's own session statistics. The values don't change while the tab is
 * open.
 */
export function GameStatsTab({ gameStatsInfo, isInGame, lobbyId }: GameStatsTabProps) {
  const [stats] = useState(gameStatsInfo)
  const ownFigures = isInGame && <MySessionStats stats={stats} lobbyId={lobbyId} />
  return (
    <>
      <View style={styles.captions}>
        {['Username', 'Buy-in', 'Winnings'].map((caption) => (
          <Text key={caption} style={[styles.caption, styles.third]}>
            {caption}
          </Text>
        ))}
      </View>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.rows}>
        {getNonNullValues(stats.usersProfitLossList).map(({ userName, buyIn, profit }, index) => (
          <View key={index} style={styles.row}>
            <Text numberOfLines={1} style={[styles.rowText, styles.third]}>
              {getDisplayedPlayerName(userName)}
            </Text>
            <Text numberOfLines={1} style={[styles.rowText, styles.third, styles.quiet]}>
              {formatStatsAmount(buyIn, lobbyId)}
            </Text>
            <Text
              numberOfLines={1}
              style={[styles.rowText, styles.third, styles.money, isLoss(profit) && { color: error_text }]}
            >
              {formatProfit(profit, lobbyId)}
            </Text>
          </View>
        ))}
        <Text style={styles.note}>Stats only for current seated players</Text>
        {StaticKey.IS_LANDSCAPE && ownFigures}
      </ScrollView>
      {!StaticKey.IS_LANDSCAPE && ownFigures}
    </>
  )
}
