import { useState } from 'react'
import { View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { PopupTabs } from '../PopupTabs'
import { HeadingComponent, type HeadingList } from './HeadingComponent'
import { TournamentMiniDetailsStyles as styles } from './TournamentMiniDetailsStyles'
import { type DetailsList, TournamentRecyclerComponent } from './TournamentRecyclerComponent'

type StakesMainContainerProps = {
  details: MiniDetailsModel
  tournamentInfo: BlindLevelModel[]
  onTablePressed: (boardId: string) => void
}

const createHeading = (titles: string[], widths: number[]): HeadingList => [titles, widths, titles.map(() => 'center')]

const HEADINGS = [
  createHeading(['Rank', 'Name', 'Chip-stack'], [23, 50, 25]),
  createHeading(['Rank', 'Prize'], [25, 75]),
  createHeading(['Table', 'Players', 'Min/Max'], [20, 24, 52]),
  createHeading(['Level', 'Blind', 'Ante', 'Mins'], [15, 40, 20, 20]),
]

/** The tournament's four lists: ranking, prizes, tables and blinds. */
export function StakesMainContainer({ details, tournamentInfo, onTablePressed }: StakesMainContainerProps) {
  const [selectedIndex, select] = useState(0)
  const headingList = HEADINGS[selectedIndex]
  const lists: DetailsList[] = [
    { detailsKey: 0, details: details.players },
    { detailsKey: 1, details: details.prizes },
    { detailsKey: 2, details: details.tables },
    { detailsKey: 3, details: tournamentInfo },
  ]
  return (
    <View style={styles.lists}>
      <View style={styles.tabs}>
        <PopupTabs
          names={['Ranking', 'Prize', 'Tables', 'Blinds']}
          selectedIndex={selectedIndex}
          tabSelected={select}
          headerStyle={styles.tab}
        />
      </View>
      <View style={styles.heading}>
        {headingList && (
          <HeadingComponent
            tableStats
            headingList={headingList}
            textColor={ColorPalettesProvider.popups.text_colors.secondary_text}
          />
        )}
      </View>
      <TournamentRecyclerComponent
        // The key changes with the list, so that each list starts at the top.
        key={selectedIndex}
        {...lists[selectedIndex]!}
        onTablePress={onTablePressed}
        currentBlindLevel={details.currentLevel}
        multiDayTour={details.multiDayTour}
        tournamentDesc={details.tournamentDesc}
      />
    </View>
  )
}
