import { act, fireEvent, render, screen } from '@testing-library/react'
import { useContext } from 'react'
import { TextInput, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { reducedMotion } from '#shared/views/reducedMotion'
import { ButtonBackground } from '../controls/footer/ButtonBackground'
import { SettlingTapGuard } from '../SettlingTapGuard'
import { SettlingFeedbackContext } from '../SettlingFeedback'
import { TableVisibility } from './TableVisibility'

const ButtonRow = () => (
  <AnimatedView testID="row" style={useContext(SettlingFeedbackContext).shakeStyle}>
    <ButtonBackground />
  </AnimatedView>
)

test('buttons brighten until their table accepts taps, and shake if tapped too early', () => {
  jest.useFakeTimers()
  reducedMotion.isOn = false
  const moved: unknown[] = []
  jest.spyOn(Element.prototype, 'animate').mockImplementation(function (this: Element, looks) {
    const [from] = looks as Keyframe[]
    moved.push(this === screen.getByTestId('row') ? 'row' : from?.opacity)
    return { cancel() {} } as Animation
  })
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const inFront = (isInFront: boolean) => act(() => void table.emit('activeTableUpdate_7', isInFront))
  render(
    <TableVisibility table={table} record={{ boardId: '7', active: false } as ActiveTableModel}>
      <ButtonRow />
      <View testID="cover">
        <SettlingTapGuard />
      </View>
    </TableVisibility>,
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

test('buttons that appear while others brighten are fully bright once they accept taps', () => {
  jest.useFakeTimers()
  jest.spyOn(Element.prototype, 'animate').mockImplementation(() => ({ cancel() {} }) as Animation)
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const sight = (button: string) => (
    <TableVisibility table={table} record={{ boardId: '7', active: true } as ActiveTableModel}>
      <View key={button} testID={button}>
        <ButtonBackground />
      </View>
    </TableVisibility>
  )
  const { rerender } = render(sight('Check/Fold'))
  act(() => jest.advanceTimersByTime(300))
  rerender(sight('Fold'))
  const light = () => Number((screen.getByTestId('Fold').firstElementChild as HTMLElement).style.opacity)
  expect(light()).toBeLessThan(1)
  act(() => jest.advanceTimersByTime(300))
  expect(light()).toBe(1)
})

test('a table closes the keyboard when another table comes to the front', () => {
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  render(
    <TableVisibility table={table} record={{ boardId: '7', active: true } as ActiveTableModel}>
      <TextInput aria-label="Amount" />
    </TableVisibility>,
  )
  const field = screen.getByLabelText('Amount')
  act(() => field.focus())
  expect(document.activeElement).toBe(field)
  act(() => void table.emit('activeTableUpdate_7', false))
  expect(document.activeElement).toBe(document.body)
})
