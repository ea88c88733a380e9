import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { Board } from '../board/Board'
import { CommonGameFooter } from '../controls/CommonGameFooter'
import { CommonGameHeader } from '../controls/CommonGameHeader'
import { FooterInfoIcon } from '../controls/FooterInfoIcon'
import { PopUpContainer } from '../popups/PopUpContainer'
import { SettlingTapGuard } from '../SettlingTapGuard'
import { TableCover } from './TableCover'
import { TableVisibility } from './TableVisibility'
import { TableController } from './TableController'

type BoardContainerProps = { record: ActiveTableModel; onTableMoved: () => void }

/** The screen of one open table. */
export function BoardContainer({ record, onTableMoved }: BoardContainerProps) {
  const [controller] = useState(() => new TableController(record, onTableMoved))
  useEffect(() => controller.start(), [controller])
  const { table, actions } = controller
  const view = { table, record, actions }
  return (
    <TableVisibility table={table} record={record}>
      <View style={styles.table}>
        <Board {...view} />
        <FooterInfoIcon {...view} />
        <CommonGameFooter {...view} />
        <TableCover {...view} />
        <SettlingTapGuard />
        <CommonGameHeader {...view} />
        <PopUpContainer {...view} />
      </View>
    </TableVisibility>
  )
}

const styles = StyleSheet.create({ table: { width: '100%', height: '100%', alignItems: 'center' } })
