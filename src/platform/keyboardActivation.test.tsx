import { fireEvent, render, screen } from '@testing-library/react'
import { Pressable } from 'react-native'
import './keyboardActivation'

test.each([
  ['link', 'Enter'],
  ['link', ' '],
  ['checkbox', 'Enter'],
  ['checkbox', ' '],
] as const)('a %s is pressed once with "%s"', (role, key) => {
  const onPress = jest.fn()
  render(<Pressable role={role} onPress={onPress} />)
  fireEvent.keyDown(screen.getByRole(role), { key })
  fireEvent.keyDown(screen.getByRole(role), { key, repeat: true })
  fireEvent.keyUp(screen.getByRole(role), { key })
  expect(onPress).toHaveBeenCalledTimes(1)
})
