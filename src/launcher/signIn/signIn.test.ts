import { processValues } from '#shared/processValues'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { normalizeLoginResponse } from '../session/loginState'
import { fakeClock, freshDevice, settle, startOperator } from '../testing/startOperator'
import { ChangePasswordController } from './ChangePasswordController'
import { LoginController } from './LoginController'
import { SetAuthenticationController } from './SetAuthenticationController'
import { VerificationController } from './VerificationController'

const PASSWORD = 'Passw0rd!'
const kept = freshDevice()
let operator: Awaited<ReturnType<typeof startOperator>>
/** Pages, tooltips and screens, in the order in which the player meets them. */
const met: string[] = []
const ports = {
  showPage: (page: string, movement: string) => void met.push(`${page} ${movement}`),
  showTooltip: (text: string) => void met.push(text),
}

beforeAll(async () => {
  operator = await startOperator()
  StaticKey.GLOBAL_EMITTER.on(LauncherEventNames.CHANGE_SCREEN_EVENT, ({ screenName }: { screenName: string }) => {
    met.push(screenName)
  })
})
afterAll(() => operator.stop())
beforeEach(() => {
  kept.clear()
  met.length = 0
  operator.answers.clear()
  operator.seen.length = 0
})

const accept = (data = {}) => ({ body: { success: true, data } })
const signedIn = (passwordUpdate?: boolean) =>
  normalizeLoginResponse({ token: 't1', authToken: 'a1', passwordUpdate, userData: { username: 'marlow', userId: 7 } })
const asked = () => operator.seen.map((one) => one.action)

describe('user name and password', () => {
  test('a second submit asks nobody until 300 ms after the refusal', async () => {
    fakeClock()
    operator.answers.set('loginAction', { body: { success: false, errorCode: 115 } })
    const login = new LoginController(ports)
    const submit = () => login.submit('marlow', PASSWORD)
    await Promise.all([submit(), submit()])
    expect(met).toEqual(['Oops! The password is incorrect. Please check and try again.'])
    jest.advanceTimersByTime(299)
    await submit()
    expect(asked()).toEqual(['loginAction'])
    expect(login.view.current.isBusy).toBe(true)
    jest.advanceTimersByTime(1)
    expect(login.view.current.isBusy).toBe(false)
    await submit()
    expect(asked()).toEqual(['loginAction', 'loginAction'])
    jest.useRealTimers()
  })

  test.each([
    ['nothing', undefined],
    ['a text', 'welcome'],
    ['a token that is a record', { token: {}, authToken: 7 }],
    ['an empty token', { token: '' }],
  ])('an answer with %s opens no account', async (_what, data) => {
    operator.answers.set('loginAction', { body: { success: true, data } })
    await new LoginController(ports).submit('marlow', PASSWORD)
    expect(met).toEqual(['Something Went Wrong Please Try Again'])
    expect(kept.get('SignInPending')).toBeUndefined()
  })

  test('an accepted password waits for the security code, a restart included', async () => {
    operator.answers.set(
      'loginAction',
      accept({ authToken: 'a1', userData: { username: 4711 }, securityExist: true, securityEnable: true }),
    )
    const login = new LoginController(ports)
    await login.submit('marlow', PASSWORD)
    expect(met).toEqual(['verification open'])
    expect(kept.get('SignInPending')).toBe('true')
    await settle()
    expect(await login.lastEntries()).toEqual({ userName: '4711', password: '' })
  })

  test('a code that is switched off in words is not asked for', async () => {
    operator.answers.set('loginAction', accept({ authToken: 'a1', securityExist: 'true', securityEnable: 'false' }))
    await new LoginController(ports).submit('marlow', PASSWORD)
    expect(met).toEqual(['launcher'])
  })

  test('entries that cannot be right stay here', async () => {
    const login = new LoginController(ports)
    await login.submit('ma', PASSWORD)
    expect(login.view.current.message).toBe('Username must be at least 3 characters long')
    expect(asked()).toEqual([])
  })
})

describe('the security code', () => {
  test.each([
    [true, 'launcher', undefined],
    [false, 'changepasswordScreen open', 'forced'],
  ])('is followed, with the own password set: %s, by "%s"', async (passwordUpdate, next, mode) => {
    signedIn(passwordUpdate)
    operator.answers.set('validateSecurityCodeAction', accept({ authToken: 'a2' }))
    await new VerificationController(ports).submit('482915')
    expect(met).toEqual([next])
    expect(processValues.agentChangePassMode).toBe(mode)
    expect(processValues.loginData?.userData.autoLoginToken).toBe('a2')
  })

  test('is asked for once at a time: three wrong ones lock the account', async () => {
    signedIn()
    operator.answers.set('validateSecurityCodeAction', { body: { success: false, errorCode: 106 } })
    const page = new VerificationController(ports)
    await page.submit('48291')
    expect(page.view.current.message).toBe('Please enter a valid 6-digit security code.')
    page.edited()
    expect(page.view.current.message).toBe('')
    await Promise.all([page.submit('000000'), page.submit('000000')])
    expect(asked()).toHaveLength(1)
    expect(met).toEqual(['Invalid Security Code'])
  })

  test('of one player moves nothing once another has signed in', async () => {
    signedIn(true)
    operator.answers.set('validateSecurityCodeAction', accept({ authToken: 'a2' }))
    const check = new VerificationController(ports).submit('482915')
    normalizeLoginResponse({ authToken: 'b1', userData: { username: 'quill' } })
    await check
    expect(met).toEqual([])
    expect(processValues.loginData?.userData.autoLoginToken).toBe('b1')
  })

  test('moves nothing once its player signs in anew, however late it is accepted', async () => {
    signedIn(true)
    const needsCode = { securityExist: true, securityEnable: true }
    operator.answers.set('validateSecurityCodeAction', { ...accept({ authToken: 'a2' }), after: 50 })
    operator.answers.set('loginAction', { ...accept({ authToken: 'b1', ...needsCode }), after: 100 })
    const check = new VerificationController(ports).submit('482915')
    await new LoginController(ports).submit('marlow', PASSWORD)
    await check
    expect(met).toEqual(['verification open'])
  })

  test('of a new account is typed twice, and then it signs in again or sets its password', async () => {
    signedIn(true)
    operator.answers.set('securityUpdateAction', accept())
    const page = new SetAuthenticationController(ports)
    await page.submit('12345', '12345')
    await page.submit('482915', '482916')
    await page.submit('482915', '482915')
    expect(met).toEqual(['Security code must be 6 digits.', 'Security codes do not match.', 'loginScreen open'])
    expect(processValues.loginData).toBeUndefined()
    signedIn(false)
    await new SetAuthenticationController(ports).submit('482915', '482915')
    expect(met.at(-1)).toBe('changepasswordScreen open')
    expect(processValues.agentChangePassMode).toBe('fresh')
  })
})

describe('a new password', () => {
  const change = (page: ChangePasswordController) => page.submit('old', PASSWORD, PASSWORD)

  test('that was forced leads into the game, a fresh one back to the sign-in', async () => {
    signedIn()
    operator.answers.set('changePassAction', accept())
    processValues.agentChangePassMode = 'forced'
    await change(new ChangePasswordController(ports))
    expect(met).toEqual(['Password changed successfully', 'launcher'])
    expect(processValues.loginData).toBeDefined()
    await change(new ChangePasswordController(ports))
    expect(met.slice(2)).toEqual(['Password changed successfully', 'loginScreen open'])
    expect(processValues.loginData).toBeUndefined()
    await settle()
    expect(kept.has('LoginInfo')).toBe(false)
  })

  test.each([
    ['a refusal', { body: { success: false, errorCode: 120 } }, 'Incorrect Current Password'],
    ['an error status with a reason', { status: 400, body: { errorCode: 119 } }, 'Same Old And New Password'],
    [
      'an error status with a blank one',
      { status: 400, body: { message: ' ' } },
      'Something Went Wrong Please Try Again',
    ],
  ])('that meets %s is told why', async (_what, answer, text) => {
    signedIn()
    operator.answers.set('changePassAction', answer)
    await change(new ChangePasswordController(ports))
    expect(met).toEqual([text])
  })
})
