import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { valuesOf } from '#poker/core/maps'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameStats } from '#poker/services/protocol/account'
import { formatStatsAmount, isLoss } from '../shared/money'
import { shownName } from '../shared/shownName'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import { MySessionStats } from './MySessionStats'
import { profitText } from './sessionFigures'

type GameStatsTabProps = { gameStatsInfo: GameStats; isInGame: boolean; lobbyId: number }

const { error_text } = ColorPalettesProvider.popups.text_colors

/** Nothing moves while it is read; later figures show when the tab is opened again. */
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
        {valuesOf(stats.usersProfitLossList).map(({ userName, buyIn, profit }, place) => (
          <View key={place} style={styles.row}>
            <Text numberOfLines={1} style={[styles.rowText, styles.third]}>
              {shownName(userName)}
            </Text>
            <Text numberOfLines={1} style={[styles.rowText, styles.third, styles.quiet]}>
              {formatStatsAmount(buyIn, lobbyId)}
            </Text>
            <Text
              numberOfLines={1}
              style={[styles.rowText, styles.third, styles.money, isLoss(profit) && { color: error_text }]}
            >
              {profitText(profit, lobbyId)}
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
