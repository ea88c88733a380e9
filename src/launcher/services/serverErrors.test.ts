import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { AGENT_ERRORS } from '#server/agent/AgentAccount'
import { getServerErrorMessage, getRefusalMessage } from './serverErrors'

const UNKNOWN_ERROR_TEXT = 'Something Went Wrong Please Try Again'

test('every error code of the account server has a text', () => {
  expect(Object.values(AGENT_ERRORS).filter((code) => !SERVERERRORCODES[code])).toEqual([])
})

test.each([
  [{ errorCode: 132 }, 'Session Expired Please Relogin Again'],
  [{ errorCode: ' 132' }, 'Session Expired Please Relogin Again'],
  [{ errorCode: null, firstCode: '0105' }, 'Your account has been blocked, please contact admin'],
  [{ error: { errorCode: 113 } }, 'Security Code Mismatch'],
  [{ errorCode: 0, firstCode: 105, message: 'no' }, 'no'],
  [{ errorCode: 160 }, UNKNOWN_ERROR_TEXT],
  [{ errorCode: 'constructor' }, UNKNOWN_ERROR_TEXT],
  [{ errorCode: 10121 }, 'No games found for this partner!'],
  [{ error: { message: 'from within' } }, 'from within'],
  [{ message: ' ' }, ' '],
  [{ message: { en: 'no' } }, UNKNOWN_ERROR_TEXT],
  [null, UNKNOWN_ERROR_TEXT],
  [undefined, UNKNOWN_ERROR_TEXT],
])('shows the reply %j as "%s"', (reply, text) => {
  expect(getServerErrorMessage(reply)).toBe(text)
})

test('a refusal on the sign-in pages always has a text', () => {
  expect(getRefusalMessage({ message: ' ' })).toBe(UNKNOWN_ERROR_TEXT)
})
