import { getServerErrorMessage, refusalText } from './serverErrors'

const UNNAMED = 'Something Went Wrong Please Try Again'

test.each([
  [{ errorCode: 132 }, 'Session Expired Please Relogin Again'],
  [{ errorCode: ' 132' }, 'Session Expired Please Relogin Again'],
  [{ errorCode: null, firstCode: '0105' }, 'Your account has been blocked, please contact admin'],
  [{ error: { errorCode: 113 } }, 'Security Code Mismatch'],
  [{ errorCode: 0, firstCode: 105, message: 'no' }, 'no'],
  [{ errorCode: 160 }, UNNAMED],
  [{ errorCode: 'constructor' }, UNNAMED],
  [{ errorCode: 10121 }, 'No games found for this partner!'],
  [{ error: { message: 'from within' } }, 'from within'],
  [{ message: ' ' }, ' '],
  [{ message: { en: 'no' } }, UNNAMED],
  [null, UNNAMED],
  [undefined, UNNAMED],
])('a reply %j reads "%s"', (reply, text) => {
  expect(getServerErrorMessage(reply)).toBe(text)
})

test('on the sign-in pages a refusal always has words', () => {
  expect(refusalText({ message: ' ' })).toBe(UNNAMED)
})
