import { ScrollView, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { getPageFontSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import type { PayoutBracket } from '#poker/services/tournament/payouts'
import { truncate } from '#poker/services/tournament/texts'
import { Pressable } from '#shared/views/Pressable'
import { useTournament } from '../useTournament'
import { TournamentInfoSubTabsStyles as shared } from './TournamentInfoSubTabsStyles'

type TournamentPayoutsProps = { position: number; satelliteTournament: (record: TournamentRecord) => void }

/** The number of paid places for each range of entries, or a link to the parent tournament if there are no ranges. */
export function TournamentPayouts({ position, satelliteTournament }: TournamentPayoutsProps) {
  const details = useTournament(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${position}`)
  const { payouts, placesPaid } = details
  const [parent] = details.parentTournamentDetails
  const { brackets, currency, totalPrize } = payouts
  const showsParentLink = !brackets.length && parent !== undefined
  const handleRowPress = ({ rows }: PayoutBracket) => emitPokerEvent('PAYOUT_POPUP', { currency, totalPrize, rows })
  const text: TextStyle = { fontSize: getPageFontSize({ p: 7.98, l: 14 }) }
  return (
    <View style={styles.page}>
      <View style={[shared.heading, styles.header]}>
        <Text style={[styles.label, text]}>{StaticKey.LOCALE_DATA.tournamentDetailsLobby.Entries}</Text>
        <Text style={[styles.label, text]}>{showsParentLink ? 'Ticket' : 'Places Paid'}</Text>
      </View>
      <ScrollView showsVerticalScrollIndicator={false}>
        {brackets.map((bracket) => (
          <Pressable
            key={bracket.rangeKey}
            role="button"
            aria-label={`Payouts for ${bracket.rangeKey} entries`}
            onPress={() => handleRowPress(bracket)}
            style={shared.row}
          >
            <Text style={[styles.text, text]}>{bracket.rangeKey}</Text>
            <Text style={[styles.text, text]}>{bracket.placesPaid}</Text>
          </Pressable>
        ))}
        {showsParentLink && (
          <Pressable role="link" onPress={() => satelliteTournament(parent)} style={shared.row}>
            <Text numberOfLines={1} style={[styles.text, text]}>{`1-${placesPaid}`}</Text>
            <Text numberOfLines={1} style={[styles.text, styles.link, text]}>
              {truncate(parent.tournamentName ?? '', 20)}
            </Text>
          </Pressable>
        )}
        {!brackets.length && !showsParentLink && <Text style={[shared.noData, styles.noData]}>No Data Available</Text>}
      </ScrollView>
    </View>
  )
}

const { header_bg, border_color } = ColorPalettesProvider.detail_lobby

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: header_bg,
    borderBottomWidth: 1,
    borderColor: border_color,
  },
  label: { width: '50%', textAlign: 'center', fontFamily: CUSTOM_FONT.bold, color: '#7E8C9A' },
  text: { width: '50%', textAlign: 'center', fontFamily: CUSTOM_FONT.regular, color: '#FFFFFF' },
  link: { color: '#F52C69', textDecorationLine: 'underline' },
  noData: { color: '#7E8C9A' },
})
