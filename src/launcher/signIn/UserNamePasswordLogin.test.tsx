import { act, fireEvent, render, screen } from '@testing-library/react'
import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { UserNamePasswordLogin } from './UserNamePasswordLogin'

const renderLogin = () => render(<UserNamePasswordLogin screenHandler={() => {}} movement="open" />)
const getField = (label: string) => screen.getByLabelText<HTMLInputElement>(label)
const typeText = (label: string, value: string) => fireEvent.change(getField(label), { target: { value } })
const waitForStorage = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 20)))

test.each([
  ['', 'marlow_88'],
  ['quill', 'quill'],
])('the stored user name arrives late and does not overwrite typed text: "%s"', async (typed, shown) => {
  await DataStorage.getInstance().setData(LauncherStorageKeys.LOGIN_INFO, { userName: ' marlow_88 ' })
  renderLogin()
  typeText('Username', typed)
  await waitForStorage()
  expect(getField('Username').value).toBe(shown)
})

test('removes spaces and accented letters from a field', async () => {
  renderLogin()
  await waitForStorage()
  typeText('Password', ' Pässw0rd !\t')
  expect(getField('Password').value).toBe('Pssw0rd!')
})

test('the login button uses the whole password, even if a busy phone reports its last letters late', async () => {
  renderLogin()
  await waitForStorage()
  typeText('Username', 'marlow_88')
  typeText('Password', 'heron')
  fireEvent.click(screen.getByRole('button', { name: 'Log in' }))
  typeText('Password', 'heron_osprey')
  // Without its last letters, the password would be too short.
  await screen.findByText(/^Password should contain/)
})

test('the eye button shows and hides the password', async () => {
  renderLogin()
  await waitForStorage()
  expect(getField('Password').type).toBe('password')
  fireEvent.click(screen.getByLabelText('Show Password'))
  expect(getField('Password').type).not.toBe('password')
  fireEvent.click(screen.getByLabelText('Hide Password'))
  expect(getField('Password').type).toBe('password')
})
