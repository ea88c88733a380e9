import { View } from 'react-native'
import { HeadingComponent, type HeadingList } from '#poker/game/info/tournament/HeadingComponent'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

const createCentredHeading = (titles: string[], widths: number[]): HeadingList => [
  titles,
  widths,
  titles.map(() => 'center'),
]

/** Titles and widths (in percent) of each list's columns. The rows use the same widths. */
const LIST_COLUMNS = {
  entries: createCentredHeading(['Place', 'Players', 'Chips'], [23, 50, 27]),
  bountyEntries: createCentredHeading(['Place', 'Players', 'Chips', 'Bounty'], [20, 32, 25, 23]),
  tables: createCentredHeading(['Table', 'Players', 'Min/Max Stack'], [40, 20, 40]),
  prizes: createCentredHeading(['Position', 'Players', 'Prizes'], [20, 40, 40]),
  blinds: createCentredHeading(['Level', 'Blind', 'Ante', 'Minutes'], [15, 40, 20, 20]),
}

/** Returns the width of a list's column, for the cells in its rows. */
export const getColumnWidth = (list: keyof typeof LIST_COLUMNS, column: number): { width: `${number}%` } => ({
  width: `${LIST_COLUMNS[list][1][column]!}%`,
})

export const ListHeading = ({ list }: { list: keyof typeof LIST_COLUMNS }) => (
  <View style={styles.heading}>
    <HeadingComponent headingList={LIST_COLUMNS[list]} />
  </View>
)
