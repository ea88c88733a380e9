import { act, fireEvent, render, screen } from '@testing-library/react'
import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { UserNamePasswordLogin } from './UserNamePasswordLogin'

const open = () => render(<UserNamePasswordLogin screenHandler={() => {}} movement="open" />)
const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label)
const type = (label: string, value: string) => fireEvent.change(field(label), { target: { value } })
const storageAnswers = () => act(() => new Promise<void>((done) => setTimeout(done, 20)))

test.each([
  ['', 'marlow_88'],
  ['quill', 'quill'],
])('the last name comes late and never overwrites what is typed: "%s"', async (typed, shown) => {
  await DataStorage.getInstance().setData(LauncherStorageKeys.LOGIN_INFO, { userName: ' marlow_88 ' })
  open()
  type('Username', typed)
  await storageAnswers()
  expect(field('Username').value).toBe(shown)
})

test('blanks and accents never get into a field', async () => {
  open()
  await storageAnswers()
  type('Password', ' Pässw0rd !\t')
  expect(field('Password').value).toBe('Pssw0rd!')
})

test('the eye uncovers the password and covers it again', async () => {
  open()
  await storageAnswers()
  expect(field('Password').type).toBe('password')
  fireEvent.click(screen.getByLabelText('Show Password'))
  expect(field('Password').type).not.toBe('password')
  fireEvent.click(screen.getByLabelText('Hide Password'))
  expect(field('Password').type).toBe('password')
})
