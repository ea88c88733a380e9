import { useState } from 'react'
import { View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { PopupTabs } from '../PopupTabs'
import { HeadingComponent, type HeadingList } from './HeadingComponent'
import { TournamentMiniDetailsStyles as styles } from './TournamentMiniDetailsStyles'
import { TournamentRecyclerComponent } from './TournamentRecyclerComponent'

type StakesMainContainerProps = {
  details: MiniDetailsModel
  tournamentInfo: BlindLevelModel[]
  onTablePressed: (boardId: string) => void
}

const columns = (titles: string[], widths: number[]): HeadingList => [titles, widths, titles.map(() => 'center')]

const HEADINGS = [
  columns(['Rank', 'Name', 'Chip-stack'], [23, 50, 25]),
  columns(['Rank', 'Prize'], [25, 75]),
  columns(['Table', 'Players', 'Min/Max'], [20, 24, 52]),
  columns(['Level', 'Blind', 'Ante', 'Mins'], [15, 40, 20, 20]),
]

/** The four lists of a tournament. */
export function StakesMainContainer({ details, tournamentInfo, onTablePressed }: StakesMainContainerProps) {
  const [selectedIndex, select] = useState(0)
  const headingList = HEADINGS[selectedIndex]
  const rows = [details.players, details.prizes, details.tables, tournamentInfo][selectedIndex]
  return (
    <View style={styles.lists}>
      <View style={styles.tabs}>
        <PopupTabs
          names={['Ranking', 'Prize', 'Tables', 'Blinds']}
          chosen={selectedIndex}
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
        detailsKey={selectedIndex}
        details={rows}
        onTablePress={onTablePressed}
        currentBlindLevel={details.currentLevel}
        multiDayTour={details.multiDayTour}
        tournamentDesc={details.tournamentDesc}
      />
    </View>
  )
}
