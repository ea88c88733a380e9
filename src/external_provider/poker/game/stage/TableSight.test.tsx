import { act, fireEvent, render, screen } from '@testing-library/react'
import { useContext } from 'react'
import { TextInput, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { reducedMotion } from '#shared/views/reducedMotion'
import { ButtonGround } from '../controls/footer/ButtonGround'
import { FrontCover } from '../FrontCover'
import { Waiting } from '../NotYet'
import { TableSight } from './TableSight'

const ButtonRow = () => (
  <AnimatedView testID="row" style={useContext(Waiting).sway}>
    <ButtonGround />
  </AnimatedView>
)

test('buttons light up until their table takes taps, and give way to a finger that comes before', () => {
  jest.useFakeTimers()
  reducedMotion.isOn = false
  const moved: unknown[] = []
  jest.spyOn(Element.prototype, 'animate').mockImplementation(function (this: Element, looks) {
    const [from] = looks as Keyframe[]
    moved.push(this === screen.getByTestId('row') ? 'row' : from?.opacity)
    return { cancel() {} } as Animation
  })
  const { table } = tableWith(boardWith({ 0: OWN }))
  const inFront = (isInFront: boolean) => act(() => void table.emit('activeTableUpdate_7', isInFront))
  render(
    <TableSight table={table} record={{ boardId: '7', active: false } as ActiveTableModel}>
      <ButtonRow />
      <View testID="cover">
        <FrontCover />
      </View>
    </TableSight>,
  )
  const touch = () => {
    const cover = screen.getByTestId('cover').firstElementChild!
    if (getComputedStyle(cover).pointerEvents !== 'none') fireEvent.mouseDown(cover, { buttons: 1 })
  }
  inFront(true)
  act(() => jest.advanceTimersByTime(550))
  touch()
  act(() => jest.advanceTimersByTime(50))
  touch()
  expect(moved).toEqual(['0.35', 'row'])
  inFront(false)
  inFront(true)
  expect(moved).toEqual(['0.35', 'row', '0.35'])
})

test('buttons that take the place of others on the way are bright once they take taps', () => {
  jest.useFakeTimers()
  jest.spyOn(Element.prototype, 'animate').mockImplementation(() => ({ cancel() {} }) as Animation)
  const { table } = tableWith(boardWith({ 0: OWN }))
  const sight = (button: string) => (
    <TableSight table={table} record={{ boardId: '7', active: true } as ActiveTableModel}>
      <View key={button} testID={button}>
        <ButtonGround />
      </View>
    </TableSight>
  )
  const { rerender } = render(sight('Check/Fold'))
  act(() => jest.advanceTimersByTime(300))
  rerender(sight('Fold'))
  const light = () => Number((screen.getByTestId('Fold').firstElementChild as HTMLElement).style.opacity)
  expect(light()).toBeLessThan(1)
  act(() => jest.advanceTimersByTime(300))
  expect(light()).toBe(1)
})

test('a table that goes behind takes the keyboard with it', () => {
  const { table } = tableWith(boardWith({ 0: OWN }))
  render(
    <TableSight table={table} record={{ boardId: '7', active: true } as ActiveTableModel}>
      <TextInput aria-label="Amount" />
    </TableSight>,
  )
  const field = screen.getByLabelText('Amount')
  act(() => field.focus())
  expect(document.activeElement).toBe(field)
  act(() => void table.emit('activeTableUpdate_7', false))
  expect(document.activeElement).toBe(document.body)
})
