import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { Board } from '../board/Board'
import { CommonGameFooter } from '../controls/CommonGameFooter'
import { CommonGameHeader } from '../controls/CommonGameHeader'
import { FooterInfoIcon } from '../controls/FooterInfoIcon'
import { PopUpContainer } from '../popups/PopUpContainer'
import { FrontCover } from '../FrontCover'
import { TableCover } from './TableCover'
import { TableSight } from './TableSight'
import { TableStage } from './TableStage'

type BoardContainerProps = { record: ActiveTableModel; onMoved: () => void }

/** The screen of one open table. */
export function BoardContainer({ record, onMoved }: BoardContainerProps) {
  const [stage] = useState(() => new TableStage(record, onMoved))
  useEffect(() => stage.start(), [stage])
  const { table, actions } = stage
  const view = { table, record, actions }
  return (
    <TableSight table={table} record={record}>
      <View style={styles.table}>
        <Board {...view} />
        <FooterInfoIcon {...view} />
        <CommonGameFooter {...view} />
        <TableCover {...view} />
        <FrontCover />
        <CommonGameHeader {...view} />
        <PopUpContainer {...view} />
      </View>
    </TableSight>
  )
}

const styles = StyleSheet.create({ table: { width: '100%', height: '100%', alignItems: 'center' } })
