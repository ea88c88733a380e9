import { useState } from 'react'
import { Text, TextInput, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { sanitizeSearch, fillterWithSerach } from '#poker/services/tournament/entries'
import { useCloseKeyboardOnTurn } from '#shared/views/useCloseKeyboardOnTurn'
import { useTournament } from '../useTournament'
import { ListHeading } from './ListHeading'
import { RecyclerComponent } from './RecyclerComponent'
import { TournamentEntriesRowRenderer } from './TournamentEntriesRowRenderer'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

/** The tournament's players and their chips, with a search field. */
export function TournamentEntries({ position }: { position: number }) {
  const { entries, isBounty } = useTournament(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${position}`)
  const [search, setSearch] = useState('')
  const [isFocused, setFocused] = useState(false)
  const searchField = useCloseKeyboardOnTurn()
  if (typeof entries === 'string') return <Text style={styles.noData}>No Entries Found</Text>
  const matchingEntries = fillterWithSerach(entries, search)
  return (
    <View style={styles.page}>
      <View style={[styles.search, isFocused && styles.searchFocused]}>
        <CustomImageRender defaultImage={TOURNAMENT_DETAILS_ICONS.search} style={styles.searchIcon} />
        <TextInput
          ref={searchField}
          aria-label="Search by player"
          placeholder="Search by player"
          placeholderTextColor={ColorPalettesProvider.detail_lobby.text_colors.secondary_text}
          value={search}
          onChangeText={(text) => setSearch(sanitizeSearch(text))}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          autoCapitalize="none"
          autoCorrect={false}
          style={styles.searchText}
        />
      </View>
      <ListHeading list={isBounty ? 'bountyEntries' : 'entries'} />
      {matchingEntries.length ? (
        // The key makes a new search start at the top of the list.
        <RecyclerComponent
          key={search}
          details={matchingEntries}
          getKey={(_, index) => `${index}`}
          renderRow={(row) => <TournamentEntriesRowRenderer {...row} showBounty={isBounty} />}
        />
      ) : (
        <Text style={styles.noData}>{`No Search found ${search}`}</Text>
      )}
    </View>
  )
}
