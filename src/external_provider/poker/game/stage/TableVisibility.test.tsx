import { act, fireEvent, render, screen } from '@testing-library/react'
import { useContext } from 'react'
import { Text, TextInput, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { reducedMotion } from '#shared/views/reducedMotion'
import { useIsVisible, VisibilityContext } from '#shared/views/visibility'
import { ButtonBackground } from '../controls/footer/ButtonBackground'
import { SettledContext, SettlingTapGuard } from '../SettlingTapGuard'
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
  const animations: unknown[] = []
  jest.spyOn(Element.prototype, 'animate').mockImplementation(function (this: Element, keyframes) {
    const [from] = keyframes as Keyframe[]
    animations.push(this === screen.getByTestId('row') ? 'row' : from?.opacity)
    return { cancel() {} } as Animation
  })
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const setInFront = (isInFront: boolean) => act(() => void table.emit('activeTableUpdate_7', isInFront))
  render(
    <TableVisibility table={table} record={{ boardId: '7', active: false } as ActiveTableModel}>
      <ButtonRow />
      <View testID="cover">
        <SettlingTapGuard />
      </View>
    </TableVisibility>,
  )
  const tapCover = () => {
    const cover = screen.getByTestId('cover').firstElementChild!
    if (getComputedStyle(cover).pointerEvents !== 'none') fireEvent.mouseDown(cover, { buttons: 1 })
  }
  setInFront(true)
  act(() => jest.advanceTimersByTime(550))
  tapCover()
  act(() => jest.advanceTimersByTime(50))
  tapCover()
  expect(animations).toEqual(['0.35', 'row'])
  setInFront(false)
  setInFront(true)
  expect(animations).toEqual(['0.35', 'row', '0.35'])
})

test('buttons that appear while others brighten are fully bright once they accept taps', () => {
  jest.useFakeTimers()
  jest.spyOn(Element.prototype, 'animate').mockImplementation(() => ({ cancel() {} }) as Animation)
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const renderButton = (button: string) => (
    <TableVisibility table={table} record={{ boardId: '7', active: true } as ActiveTableModel}>
      <View key={button} testID={button}>
        <ButtonBackground />
      </View>
    </TableVisibility>
  )
  const { rerender } = render(renderButton('Check/Fold'))
  act(() => jest.advanceTimersByTime(300))
  rerender(renderButton('Fold'))
  const getOpacity = () => Number((screen.getByTestId('Fold').firstElementChild as HTMLElement).style.opacity)
  expect(getOpacity()).toBeLessThan(1)
  act(() => jest.advanceTimersByTime(300))
  expect(getOpacity()).toBe(1)
})

test('a table that has loaded behind the logo accepts no taps until it has been visible for a moment', () => {
  jest.useFakeTimers()
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const renderTable = (isLogoShown: boolean) => (
    <VisibilityContext value={!isLogoShown}>
      <TableVisibility table={table} record={{ boardId: '7', active: true } as ActiveTableModel}>
        <State />
      </TableVisibility>
    </VisibilityContext>
  )
  const State = () => <Text>{`${useIsVisible()} ${useContext(SettledContext)}`}</Text>
  const { rerender } = render(renderTable(true))
  const states: (string | null)[] = []
  const addState = () => void states.push(document.body.textContent)
  act(() => jest.advanceTimersByTime(1000))
  addState()
  rerender(renderTable(false))
  addState()
  act(() => jest.advanceTimersByTime(600))
  addState()
  expect(states).toEqual(['false false', 'true false', 'true true'])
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
