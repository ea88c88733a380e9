import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { Text } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { RaiseController } from '../controls/raise/RaiseController'
import { RaiseSliderComponent } from '../controls/raise/RaiseSliderComponent'
import { GameCommonPopup } from '../popups/GameCommonPopup'
import { TableCarousel } from './TableCarousel'
import { TablesSwipeContainer } from './TablesSwipeContainer'

test('a table that takes over the id of another table does not inherit the old state', () => {
  const InitialName = ({ table }: { table: ActiveTableModel }) => <Text>{useState(table.tournamentName)[0]}</Text>
  const own = { boardId: '55T9', tournamentName: 'own' } as ActiveTableModel
  const watched = { boardId: '55T10', tournamentName: 'watched' } as ActiveTableModel
  const carousel = new TableCarousel([own, watched], watched, () => {})
  const createSwipeContainer = (tables: ActiveTableModel[]) => (
    <TablesSwipeContainer carousel={carousel} tables={tables}>
      {(table) => <InitialName table={table} />}
    </TablesSwipeContainer>
  )
  const { rerender } = render(createSwipeContainer([own, watched]))
  own.boardId = '55T10'
  rerender(createSwipeContainer([own]))
  expect(screen.getAllByText(/./).map(({ textContent }) => textContent)).toEqual(['own'])
})

const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
const money = { isBB: false, bigBlind: 2, showCurrency: true }
const overlays = {
  'a popup': <GameCommonPopup showPopUp closePopup={() => {}} popUpToShow={<Text>Here</Text>} />,
  'the raise bar': (
    <RaiseSliderComponent table={table} raise={new RaiseController(table)} money={money} onRaise={() => {}} />
  ),
}
test.each(Object.entries(overlays))(
  'a second finger does not drag the tables while one rests on %s',
  (_name, overlay) => {
    const tables = ['1', '2'].map((boardId) => ({ boardId }) as ActiveTableModel)
    const carousel = new TableCarousel(tables, tables[0], () => {})
    let isDragged = false
    carousel.startDrag = () => void (isDragged = true)
    render(
      <TablesSwipeContainer carousel={carousel} tables={tables.slice(1)}>
        {() => overlay}
      </TablesSwipeContainer>,
    )
    const target = screen.queryByText('Here') ?? screen.getByRole('slider').parentElement!
    for (const identifier of [0, 1]) {
      const touch = { identifier, target }
      fireEvent.touchStart(target, { touches: [touch], changedTouches: [touch] })
    }
    expect(isDragged).toBe(false)
  },
)
