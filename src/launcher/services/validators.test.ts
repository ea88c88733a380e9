import { keptInput, validateAgentChangePasswordForm, validateLoginForm, validateSecurityCodeForm } from './validators'

const good = 'Passw0rd!'

test.each([
  ['marlow', good, ''],
  ['   ', good, 'Username is required'],
  ['ab', good, 'Username must be at least 3 characters long'],
  ['ab c', good, 'Emojis are not allowed'],
  ['marlow', ' ', 'Password is required'],
  ['marlow', 'Pw0!', 'Password must contain minimum 8 characters'],
  ['marlow', `${good}${'a'.repeat(12)}`, 'Password must contain maximum  20 character'],
  ['marlow', 'Passw0rdd', 'Password should contain (A-z, 0-9, !@#...)'],
])('signing in as "%s" with "%s" says "%s"', (userName, password, message) => {
  expect(validateLoginForm(userName, password)).toBe(message)
})

test.each([
  [{ newPassword: 'x' }, 'Current password is required'],
  [{ currentPassword: 'old', newPassword: 'x' }, 'Password must contain minimum 8 characters'],
  [{ currentPassword: 'old', newPassword: good }, 'Confirmation password is required'],
  [
    { currentPassword: 'old', newPassword: good, confirmPassword: 'Passw0rd?' },
    'New Password and confirm password does not match',
  ],
  [{ requireCurrentPassword: false, newPassword: good, confirmPassword: good }, ''],
])('a password change names its first fault', (form, message) => {
  expect(validateAgentChangePasswordForm(form)).toBe(message)
})

test.each([
  ['012345', true],
  [' 12345', false],
  ['12345a', false],
  ['1234567', false],
])('the security code "%s" passes: %s', (code, passes) => {
  expect(validateSecurityCodeForm(code) === '').toBe(passes)
})

test('a field keeps what the sign-in can take again', () => {
  expect(keptInput('Pä ss♠w0\trd!')).toBe('Pssw0rd!')
  expect(keptInput('a b', { allowSpaces: true })).toBe('a b')
  expect(keptInput('48 29a15', { digitsOnly: true })).toBe('482915')
})
