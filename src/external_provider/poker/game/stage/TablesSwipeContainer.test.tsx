import { render, screen } from '@testing-library/react'
import { useState } from 'react'
import { Text } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { TableCarousel } from './TableCarousel'
import { TablesSwipeContainer } from './TablesSwipeContainer'

test('a table that takes over the id of another one is not drawn with what that one remembers', () => {
  const Remembered = ({ table }: { table: ActiveTableModel }) => <Text>{useState(table.tournamentName)[0]}</Text>
  const own = { boardId: '55T9', tournamentName: 'own' } as ActiveTableModel
  const watched = { boardId: '55T10', tournamentName: 'watched' } as ActiveTableModel
  const carousel = new TableCarousel([own, watched], watched, () => {})
  const ring = (tables: ActiveTableModel[]) => (
    <TablesSwipeContainer carousel={carousel} tables={tables}>
      {(table) => <Remembered table={table} />}
    </TablesSwipeContainer>
  )
  const { rerender } = render(ring([own, watched]))
  own.boardId = '55T10'
  rerender(ring([own]))
  expect(screen.getAllByText(/./).map(({ textContent }) => textContent)).toEqual(['own'])
})
