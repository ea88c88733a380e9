import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startServer, type RunningServer } from './index'

const folder = mkdtempSync(join(tmpdir(), 'brenvale-page-'))
const webRoot = join(folder, 'dist')
let server: RunningServer
beforeAll(async () => {
  mkdirSync(webRoot)
  writeFileSync(join(folder, 'secret.txt'), 'not for the page')
  writeFileSync(join(webRoot, 'index.html'), 'the app')
  server = await startServer({ webRoot })
})
afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

test.each([
  ['gzip, deflate, br', 'br'],
  ['gzip, deflate', 'gzip'],
  ['identity', null],
])('with Accept-Encoding "%s" the page is sent with Content-Encoding %s', async (accepted, encoding) => {
  const page = await fetch(`${server.url}/app`, { headers: { 'Accept-Encoding': accepted } })
  expect(page.headers.get('Content-Encoding')).toBe(encoding)
  expect(await page.text()).toBe('the app')
  expect(page.headers.get('Content-Security-Policy')).toContain("default-src 'self'")
})

test.each([
  ['/app', true],
  ['/app?module=game', true],
  ['/desktop', true],
  ['/desktop?module=', true],
  ['/desktop?module=game', false],
])('%s is isolated from a page of another origin that opened it: %s', async (path, isIsolated) => {
  const { headers } = await fetch(server.url + path)
  expect(headers.get('Cross-Origin-Opener-Policy')).toBe(isIsolated ? 'same-origin-allow-popups' : 'unsafe-none')
})

test('the browser can cache avatars forever, so that they are also shown offline', async () => {
  const { headers } = await fetch(`${server.url}/avatars/1.png?1.1.0`)
  expect(headers.get('cache-control')).toContain('immutable')
})

/**
 * Requests a path exactly as written and returns the status. `fetch` would normalise paths that lead out of the folder.
 */
const fetchStatus = (path: string) =>
  new Promise<number | undefined>((resolve, reject) => {
    request({ port: server.port, path }, (response) => {
      response.resume()
      resolve(response.statusCode)
    })
      .on('error', reject)
      .end()
  })

test.each([
  ['/', 200],
  ['/app', 200],
  ['/desktop', 200],
  ['/desktop/?module=game', 200],
  ['/platform/', 200],
  ['/health', 200],
  ['/avatars/1.png?1.1.0', 200],
  ['/avatars/../staticFiles.ts', 404],
  ['/../secret.txt', 404],
  ['/..%2fsecret.txt', 404],
  ['/%E0%A4%A', 404],
  ['/nothing.js', 404],
  ['//', 404],
])('GET %s returns status %i', async (path, status) => {
  expect(await fetchStatus(path)).toBe(status)
})
