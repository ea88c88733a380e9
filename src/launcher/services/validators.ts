import { toAsciiDigits } from '#shared/text'
import { StaticKey } from '../core/StaticKey'

const PASSWORD_PATTERN = /^(?=.*[a-z])(?=.*[A-Z])(?=.*[0-9])(?=.*[!@#$%^&*)(+=._-]).{8,}$/

/**
 * Removes characters that a field doesn't accept. All password fields must use this, because players could otherwise
 * choose a password that the sign-in form doesn't accept.
 */
export function sanitizeInput(text: string, { digitsOnly = false, allowSpaces = false } = {}) {
  if (digitsOnly) return toAsciiDigits(text).replace(/[^0-9]/g, '')
  const asciiText = Array.from(text, (character) => (character.charCodeAt(0) > 127 ? '' : character)).join('')
  return allowSpaces ? asciiText : asciiText.replace(/\s/g, '')
}

function getPasswordError(password: string) {
  if (!password.trim()) return 'Password is required'
  if (password.length < 8) return 'Password must contain minimum 8 characters'
  if (password.length > 20) return 'Password must contain maximum  20 character'
  return PASSWORD_PATTERN.test(password) ? '' : 'Password should contain (A-z, 0-9, !@#...)'
}

function getUserNameError(userName: string) {
  if (!userName.trim()) return 'Username is required'
  if (userName.length < 3) return 'Username must be at least 3 characters long'
  return /^[a-zA-Z0-9._]+$/.test(userName) ? '' : StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS.emojiNotAllowed
}

/** Returns the message for the first error in the form, or an empty string. The other form checks do the same. */
export const validateLoginForm = (userName: string, password: string) =>
  getUserNameError(userName) || getPasswordError(password)

export type PasswordChange = {
  currentPassword?: string
  newPassword?: string
  confirmPassword?: string
  requireCurrentPassword?: boolean
}

export function validateAgentChangePasswordForm(form: PasswordChange) {
  const { currentPassword = '', newPassword = '', confirmPassword = '', requireCurrentPassword = true } = form
  if (requireCurrentPassword && !currentPassword.trim()) return 'Current password is required'
  const error = getPasswordError(newPassword)
  if (error) return error
  if (!confirmPassword.trim()) return 'Confirmation password is required'
  return confirmPassword === newPassword ? '' : 'New Password and confirm password does not match'
}

export const validateSecurityCodeForm = (code: string) =>
  /^[0-9]{6}$/.test(code) ? '' : 'Please enter a valid 6-digit security code.'
