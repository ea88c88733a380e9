/*
 * Tests the deposit and avatar pages over HTTP. Each test gets a fresh server, so balances and
 * sessions don't carry over. launchGame supplies the tokens, getPageUrl and submitForm open and
 * submit a page, and findAccount reads the result directly from the server's accounts.
 */
import { startServer, type RunningServer } from '../index'

let server: RunningServer
beforeEach(async () => {
  server = await startServer({ tables: [], changesPerSecond: 0 })
})
afterEach(() => server.close())

type Answer = { data: { token: string; authToken: string } }
async function post(action: string, body: object, bearer = '') {
  const answer = await fetch(`${server.url}/agent/${action}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${bearer}` },
    body: JSON.stringify(body),
  })
  return (await answer.json()) as Answer
}

/** Signs in, launches the game and returns the tokens. The pages are opened with `authToken`. */
async function launchGame(userName: string) {
  const { data } = await post('loginAction', { userName, password: Buffer.from('Passw0rd!').toString('base64') })
  await post('gameLaunchAction', {}, data.token)
  return data
}

const getPageUrl = (page: string, token: string) => `${server.url}/pages/${page}?token=${token}&device=mobile`
const submitForm = (page: string, fields: Record<string, string>) =>
  fetch(`${server.url}/pages/${page}`, { method: 'POST', body: new URLSearchParams(fields) })
const findAccount = (userName: string) =>
  server.accounts.getAccounts().find((account) => account.userName === userName)!

test('a player who has lost all their money can take free chips, and no other player gets any', async () => {
  const { authToken } = await launchGame('ada')
  await launchGame('bert')
  const ada = findAccount('ada')
  // changeBalance adds a difference, so subtracting the current balance leaves exactly zero.
  ada.changeBalance('realBalance', -ada.getBalance('realBalance'))
  // The "<" of the closing tag marks the end of the amount, so that "$0.5" wouldn't pass as "$0".
  expect(await (await fetch(getPageUrl('deposit', authToken))).text()).toContain('$0<')

  // fetch follows the redirect, so the answer is already the reloaded page, and its URL contains
  // the token.
  const after = await submitForm('deposit', { token: authToken })
  expect(await after.text()).toContain('$1,000<')
  expect([ada.realBalance, ada.practiceBalance]).toEqual([1000, 26_000])
  // Reload the page, which must not add the chips again.
  await fetch(after.url)
  expect([ada.realBalance, findAccount('bert').realBalance]).toEqual([1000, 1250])
})

test('a player can only choose an avatar that exists', async () => {
  const { authToken: token } = await launchGame('ada')
  await submitForm('avatar', { token, avatar: '12' })
  expect(findAccount('ada').avatarNumber).toBe(12)
  // Just above and just below the range, a fraction, and text that becomes NaN. The empty string
  // becomes 0.
  for (const avatar of ['13', '0', '1.5', 'x', ''])
    expect((await submitForm('avatar', { token, avatar })).status).toBe(400)
  expect(findAccount('ada').avatarNumber).toBe(12)
})

test('without a valid token no page is shown and no chips are given', async () => {
  const { authToken, token: bearer } = await launchGame('ada')
  // "constructor" would be found by a lookup in a plain object. The bearer token belongs to the
  // same player, but doesn't open pages.
  for (const token of ['', 'constructor', '"><b>', bearer]) {
    expect((await fetch(getPageUrl('deposit', encodeURIComponent(token)))).status).toBe(401)
    expect((await submitForm('deposit', { token })).status).toBe(401)
  }
  // Logging out with the bearer token also ends the authToken.
  await post('logoutAction', {}, bearer)
  expect((await submitForm('deposit', { token: authToken })).status).toBe(401)
  expect(findAccount('ada').realBalance).toBe(1250)
  // The token has expired by now, but an unknown page is reported first, hence 404 and not 401.
  expect((await fetch(getPageUrl('profile', authToken))).status).toBe(404)
})
