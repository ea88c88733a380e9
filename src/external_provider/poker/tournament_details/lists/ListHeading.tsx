import { View } from 'react-native'
import { HeadingComponent, type HeadingList } from '#poker/game/info/tournament/HeadingComponent'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

const centred = (titles: string[], widths: number[]): HeadingList => [titles, widths, titles.map(() => 'center')]

/** Columns of the lists. The cells of a row have the same widths. */
const HEADINGS = {
  entries: centred(['Place', 'Players', 'Chips'], [23, 50, 27]),
  bountyEntries: centred(['Place', 'Players', 'Chips', 'Bounty'], [20, 32, 25, 23]),
  tables: centred(['Table', 'Players', 'Min/Max Stack'], [40, 20, 40]),
  prizes: centred(['Position', 'Players', 'Prizes'], [20, 40, 40]),
  blinds: centred(['Level', 'Blind', 'Ante', 'Minutes'], [15, 40, 20, 20]),
}

/** The width of a cell in a list's column. */
export const columnOf = (list: keyof typeof HEADINGS, column: number): { width: `${number}%` } => ({
  width: `${HEADINGS[list][1][column]!}%`,
})

export const ListHeading = ({ of }: { of: keyof typeof HEADINGS }) => (
  <View style={styles.heading}>
    <HeadingComponent headingList={HEADINGS[of]} />
  </View>
)
