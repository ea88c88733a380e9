import { processValues } from '#shared/processValues'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { normalizeLoginResponse } from '../session/loginState'
import { installFakeClock, installFakeStorage, waitForRequests, startFakeOperator } from '../testing/fakeOperator'
import { ChangePasswordController } from './ChangePasswordController'
import { LoginController } from './LoginController'
import { SetAuthenticationController } from './SetAuthenticationController'
import { VerificationController } from './VerificationController'

const PASSWORD = 'Passw0rd!'
const storedValues = installFakeStorage()
let operator: Awaited<ReturnType<typeof startFakeOperator>>
/** Pages, messages and screens, in the order in which they were shown. */
const shownItems: string[] = []
const callbacks = {
  showPage: (page: string, movement: string) => void shownItems.push(`${page} ${movement}`),
  showTooltip: (text: string) => void shownItems.push(text),
}

beforeAll(async () => {
  operator = await startFakeOperator()
  StaticKey.GLOBAL_EMITTER.on(LauncherEventNames.CHANGE_SCREEN_EVENT, ({ screenName }) => {
    shownItems.push(screenName)
  })
})
afterAll(() => operator.stop())
beforeEach(() => {
  storedValues.clear()
  shownItems.length = 0
  operator.responses.clear()
  operator.requests.length = 0
})

const createSuccessResponse = (data = {}) => ({ body: { success: true, data } })
const startLoginSession = (passwordUpdate?: boolean) =>
  normalizeLoginResponse({ token: 't1', authToken: 'a1', passwordUpdate, userData: { username: 'marlow', userId: 7 } })
const getRequestedActions = () => operator.requests.map((request) => request.action)

describe('user name and password', () => {
  test('ignores a second submit until 300 ms after the refusal', async () => {
    installFakeClock()
    operator.responses.set('loginAction', { body: { success: false, errorCode: 115 } })
    const login = new LoginController(callbacks)
    const submit = () => login.submit('marlow', PASSWORD)
    await Promise.all([submit(), submit()])
    expect(shownItems).toEqual(['Oops! The password is incorrect. Please check and try again.'])
    jest.advanceTimersByTime(299)
    await submit()
    expect(getRequestedActions()).toEqual(['loginAction'])
    expect(login.view.current.isBusy).toBe(true)
    jest.advanceTimersByTime(1)
    expect(login.view.current.isBusy).toBe(false)
    await submit()
    expect(getRequestedActions()).toEqual(['loginAction', 'loginAction'])
    jest.useRealTimers()
  })

  test.each<[string, unknown, boolean?]>([
    ['no data', undefined],
    ['text', 'welcome'],
    ['a token that is an object', { token: {}, authToken: 7 }],
    ['an empty token', { token: '' }],
    ['a refusal and a token', { token: 't1', authToken: 'a1' }, false],
  ])('a reply with %s does not sign the player in', async (_case, data, success = true) => {
    operator.responses.set('loginAction', { body: { success, data } })
    await new LoginController(callbacks).submit('marlow', PASSWORD)
    expect(shownItems).toEqual(['Something Went Wrong Please Try Again'])
    expect(storedValues.get('SignInPending')).toBeUndefined()
  })

  test('an accepted password still needs the security code, even after a restart', async () => {
    operator.responses.set(
      'loginAction',
      createSuccessResponse({
        authToken: 'a1',
        userData: { username: 4711 },
        securityExist: true,
        securityEnable: true,
      }),
    )
    const login = new LoginController(callbacks)
    await login.submit('marlow', PASSWORD)
    expect(shownItems).toEqual(['verification open'])
    expect(storedValues.get('SignInPending')).toBe('true')
    await waitForRequests()
    expect(await login.loadInitialValues()).toEqual({ userName: '4711', password: '' })
  })

  test('asks for no security code if the server has sent "false" as text', async () => {
    operator.responses.set(
      'loginAction',
      createSuccessResponse({ authToken: 'a1', securityExist: 'true', securityEnable: 'false' }),
    )
    await new LoginController(callbacks).submit('marlow', PASSWORD)
    expect(shownItems).toEqual(['launcher'])
  })

  test('does not send invalid input to the server', async () => {
    const login = new LoginController(callbacks)
    await login.submit('ma', PASSWORD)
    expect(login.view.current.message).toBe('Username must be at least 3 characters long')
    expect(getRequestedActions()).toEqual([])
  })
})

describe('the security code', () => {
  test.each([
    ['the game', true, 'launcher', undefined],
    ['the password page if the initial password is still in use', false, 'changepasswordScreen open', 'forced'],
  ])('leads to %s', async (_case, passwordUpdate, next, mode) => {
    startLoginSession(passwordUpdate)
    operator.responses.set('validateSecurityCodeAction', createSuccessResponse({ authToken: 'a2' }))
    await new VerificationController(callbacks).submit('482915')
    expect(shownItems).toEqual([next])
    expect(processValues.agentChangePassMode).toBe(mode)
    expect(processValues.loginData?.userData.autoLoginToken).toBe('a2')
  })

  test('keeps the session if the reply contains no new token', async () => {
    startLoginSession(true)
    operator.responses.set('validateSecurityCodeAction', { body: { success: true } })
    await new VerificationController(callbacks).submit('482915')
    expect(shownItems).toEqual(['launcher'])
    expect(processValues.loginData?.userData.autoLoginToken).toBe('a1')
  })

  test('is sent only once for two quick submits, because three wrong codes lock the account', async () => {
    startLoginSession()
    operator.responses.set('validateSecurityCodeAction', { body: { success: false, errorCode: 106 } })
    const page = new VerificationController(callbacks)
    await page.submit('48291')
    expect(page.view.current.message).toBe('Please enter a valid 6-digit security code.')
    page.clearMessage()
    expect(page.view.current.message).toBe('')
    await Promise.all([page.submit('000000'), page.submit('000000')])
    expect(getRequestedActions()).toHaveLength(1)
    expect(shownItems).toEqual(['Invalid Security Code'])
  })

  test('of one player has no effect after another player has signed in', async () => {
    startLoginSession(true)
    operator.responses.set('validateSecurityCodeAction', createSuccessResponse({ authToken: 'a2' }))
    const verification = new VerificationController(callbacks).submit('482915')
    normalizeLoginResponse({ authToken: 'b1', userData: { username: 'quill' } })
    await verification
    expect(shownItems).toEqual([])
    expect(processValues.loginData?.userData.autoLoginToken).toBe('b1')
  })

  test('has no effect if it is accepted after the player has signed in again', async () => {
    startLoginSession(true)
    const needsCode = { securityExist: true, securityEnable: true }
    operator.responses.set('validateSecurityCodeAction', {
      ...createSuccessResponse({ authToken: 'a2' }),
      delayMs: 50,
    })
    operator.responses.set('loginAction', {
      ...createSuccessResponse({ authToken: 'b1', ...needsCode }),
      delayMs: 100,
    })
    const verification = new VerificationController(callbacks).submit('482915')
    await new LoginController(callbacks).submit('marlow', PASSWORD)
    await verification
    expect(shownItems).toEqual(['verification open'])
  })

  test('of a new account is typed twice, then the player signs in again or chooses a password', async () => {
    startLoginSession(true)
    operator.responses.set('securityUpdateAction', createSuccessResponse())
    const page = new SetAuthenticationController(callbacks)
    await page.submit('12345', '12345')
    await page.submit('482915', '482916')
    await page.submit('482915', '482915')
    expect(shownItems).toEqual(['Security code must be 6 digits.', 'Security codes do not match.', 'loginScreen open'])
    expect(processValues.loginData).toBeUndefined()
    startLoginSession(false)
    await new SetAuthenticationController(callbacks).submit('482915', '482915')
    expect(shownItems.at(-1)).toBe('changepasswordScreen open')
    expect(processValues.agentChangePassMode).toBe('fresh')
  })
})

describe('a new password', () => {
  const change = (page: ChangePasswordController) => page.submit('old', PASSWORD, PASSWORD)

  test('leads to the game after a forced change, and to the sign-in for a new account', async () => {
    startLoginSession()
    operator.responses.set('changePassAction', createSuccessResponse())
    processValues.agentChangePassMode = 'forced'
    await change(new ChangePasswordController(callbacks))
    expect(shownItems).toEqual(['Password changed successfully', 'launcher'])
    expect(processValues.loginData).toBeDefined()
    await change(new ChangePasswordController(callbacks))
    expect(shownItems.slice(2)).toEqual(['Password changed successfully', 'loginScreen open'])
    expect(processValues.loginData).toBeUndefined()
    await waitForRequests()
    expect(storedValues.has('LoginInfo')).toBe(false)
  })

  test('is not sent if the confirmation differs', async () => {
    startLoginSession()
    const page = new ChangePasswordController(callbacks)
    expect(await page.submit('old', PASSWORD, `${PASSWORD}!`)).toBe(false)
    expect(page.view.current.message).toBe('New Password and confirm password does not match')
    expect(getRequestedActions()).toEqual([])
  })

  test.each([
    ['a refusal', { body: { success: false, errorCode: 120 } }, 'Incorrect Current Password'],
    ['an unknown error', { body: { success: false, errorCode: 124 } }, 'Something Went Wrong Please Try Again'],
    ['an error status with a reason', { status: 400, body: { errorCode: 119 } }, 'Same Old And New Password'],
    ['a reply without a result', { body: { errorCode: 119 } }, 'Same Old And New Password'],
    ['a server error with a reason', { status: 500, body: { errorCode: 120 } }, 'Incorrect Current Password'],
    [
      'an error status with a blank reason',
      { status: 400, body: { message: ' ' } },
      'Something Went Wrong Please Try Again',
    ],
    ['a lost reply', { status: 502, body: '<html></html>' }, 'We got no reply. Your password may have changed.'],
  ])('shows the reason for %s', async (_case, response, text) => {
    startLoginSession()
    operator.responses.set('changePassAction', response)
    await change(new ChangePasswordController(callbacks))
    expect(shownItems).toEqual([text])
  })
})
