import { startServer, type RunningServer } from '../index'

let server: RunningServer
beforeEach(async () => {
  server = await startServer({ tables: [], changesPerSecond: 0 })
})
afterEach(() => server.close())

type Answer = { data: { token: string; authToken: string } }
async function ask(action: string, body: object, bearer = '') {
  const answer = await fetch(`${server.url}/agent/${action}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${bearer}` },
    body: JSON.stringify(body),
  })
  return (await answer.json()) as Answer
}

/** Signs in, launches the game and returns the tokens. The pages are opened with `authToken`. */
async function enter(userName: string) {
  const { data } = await ask('loginAction', { userName, password: Buffer.from('Passw0rd!').toString('base64') })
  await ask('gameLaunchAction', {}, data.token)
  return data
}

const address = (page: string, token: string) => `${server.url}/pages/${page}?token=${token}&device=mobile`
const press = (page: string, fields: Record<string, string>) =>
  fetch(`${server.url}/pages/${page}`, { method: 'POST', body: new URLSearchParams(fields) })
const accountOf = (userName: string) => server.accounts.getAccounts().find((account) => account.userName === userName)!

test('a player who has lost all their money can take free chips, and no other player gets any', async () => {
  const { authToken } = await enter('ada')
  await enter('bert')
  const ada = accountOf('ada')
  ada.changeBalance('realBalance', -ada.getBalance('realBalance'))
  expect(await (await fetch(address('deposit', authToken))).text()).toContain('$0<')

  const after = await press('deposit', { token: authToken })
  expect(await after.text()).toContain('$1,000<')
  expect([ada.realBalance, ada.practiceBalance]).toEqual([1000, 26_000])
  // Reloading the page doesn't take chips again.
  await fetch(after.url)
  expect([ada.realBalance, accountOf('bert').realBalance]).toEqual([1000, 1250])
})

test('a player can only choose an avatar that exists', async () => {
  const { authToken: token } = await enter('ada')
  await press('avatar', { token, avatar: '12' })
  expect(accountOf('ada').avatarNumber).toBe(12)
  for (const avatar of ['13', '0', '1.5', 'x', '']) expect((await press('avatar', { token, avatar })).status).toBe(400)
  expect(accountOf('ada').avatarNumber).toBe(12)
})

test('without a valid token no page is shown and no chips are given', async () => {
  const { authToken, token: bearer } = await enter('ada')
  for (const token of ['', 'constructor', '"><b>', bearer]) {
    expect((await fetch(address('deposit', encodeURIComponent(token)))).status).toBe(401)
    expect((await press('deposit', { token })).status).toBe(401)
  }
  await ask('logoutAction', {}, bearer)
  expect((await press('deposit', { token: authToken })).status).toBe(401)
  expect(accountOf('ada').realBalance).toBe(1250)
  expect((await fetch(address('profile', authToken))).status).toBe(404)
})
