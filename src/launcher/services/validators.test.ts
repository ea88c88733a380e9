import {
  sanitizeInput,
  validateAgentChangePasswordForm,
  validateLoginForm,
  validateSecurityCodeForm,
} from './validators'

const validPassword = 'Passw0rd!'

test.each([
  ['marlow', validPassword, ''],
  ['mar', 'Passw0r!', ''],
  ['marlow', `${validPassword}${'a'.repeat(11)}`, ''],
  ['   ', validPassword, 'Username is required'],
  ['ab', validPassword, 'Username must be at least 3 characters long'],
  ['ab c', validPassword, 'Emojis are not allowed'],
  ['marlow', ' ', 'Password is required'],
  ['marlow', 'Pw0!', 'Password must contain minimum 8 characters'],
  ['marlow', `${validPassword}${'a'.repeat(12)}`, 'Password must contain maximum  20 character'],
  ['marlow', 'Passw0rdd', 'Password should contain (A-z, 0-9, !@#...)'],
])('checks user name "%s" with password "%s": "%s"', (userName, password, message) => {
  expect(validateLoginForm(userName, password)).toBe(message)
})

test.each([
  [{ newPassword: 'x' }, 'Current password is required'],
  [{ currentPassword: 'old', newPassword: 'x' }, 'Password must contain minimum 8 characters'],
  [{ currentPassword: 'old', newPassword: validPassword }, 'Confirmation password is required'],
  [
    { currentPassword: 'old', newPassword: validPassword, confirmPassword: 'Passw0rd?' },
    'New Password and confirm password does not match',
  ],
  [{ requireCurrentPassword: false, newPassword: validPassword, confirmPassword: validPassword }, ''],
])('checks the password change %j: "%s"', (form, message) => {
  expect(validateAgentChangePasswordForm(form)).toBe(message)
})

test.each([
  ['012345', true],
  [' 12345', false],
  ['12345a', false],
  ['1234567', false],
])('the security code "%s" is valid: %s', (code, isValid) => {
  expect(validateSecurityCodeForm(code) === '').toBe(isValid)
})

test('removes characters that the field does not accept', () => {
  expect(sanitizeInput('Pä ss♠w0\trd!')).toBe('Pssw0rd!')
  expect(sanitizeInput('a b', { allowSpaces: true })).toBe('a b')
  expect(sanitizeInput('48 29a15', { digitsOnly: true })).toBe('482915')
})
