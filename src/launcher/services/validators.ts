import { withPlainDigits } from '#shared/text'
import { StaticKey } from '../core/StaticKey'

const PASSWORD_SIGNS = /^(?=.*[a-z])(?=.*[A-Z])(?=.*[0-9])(?=.*[!@#$%^&*)(+=._-]).{8,}$/

/** What a text field keeps of what is typed. Every password goes through it, or its owner could not sign in again. */
export function keptInput(text: string, { digitsOnly = false, allowSpaces = false } = {}) {
  if (digitsOnly) return withPlainDigits(text).replace(/[^0-9]/g, '')
  const plain = Array.from(text, (letter) => (letter.charCodeAt(0) > 127 ? '' : letter)).join('')
  return allowSpaces ? plain : plain.replace(/\s/g, '')
}

function passwordFault(password: string) {
  if (!password.trim()) return 'Password is required'
  if (password.length < 8) return 'Password must contain minimum 8 characters'
  if (password.length > 20) return 'Password must contain maximum  20 character'
  return PASSWORD_SIGNS.test(password) ? '' : 'Password should contain (A-z, 0-9, !@#...)'
}

function userNameFault(userName: string) {
  if (!userName.trim()) return 'Username is required'
  if (userName.length < 3) return 'Username must be at least 3 characters long'
  return /^[a-zA-Z0-9._]+$/.test(userName) ? '' : StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS.emojiNotAllowed
}

/** Each form check gives the first thing that is wrong, in words, or an empty text. */
export const validateLoginForm = (userName: string, password: string) =>
  userNameFault(userName) || passwordFault(password)

export type PasswordChange = {
  currentPassword?: string
  newPassword?: string
  confirmPassword?: string
  requireCurrentPassword?: boolean
}

export function validateAgentChangePasswordForm(form: PasswordChange) {
  const { currentPassword = '', newPassword = '', confirmPassword = '', requireCurrentPassword = true } = form
  if (requireCurrentPassword && !currentPassword.trim()) return 'Current password is required'
  const fault = passwordFault(newPassword)
  if (fault) return fault
  if (!confirmPassword.trim()) return 'Confirmation password is required'
  return confirmPassword === newPassword ? '' : 'New Password and confirm password does not match'
}

export const validateSecurityCodeForm = (code: string) =>
  /^[0-9]{6}$/.test(code) ? '' : 'Please enter a valid 6-digit security code.'
