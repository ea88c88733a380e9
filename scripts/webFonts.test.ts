import { existsSync, readFileSync } from 'node:fs'

const page = readFileSync('public/index.html', 'utf8')
const sheet = /\/fonts\/[^"]+\.css/.exec(page)![0]

test('every font stylesheet that the pages link to exists', () => {
  const pages = page + readFileSync('server/pages/html.ts', 'utf8')
  const named = [...pages.matchAll(/href="(\/fonts\/[^"]+)"/g)].map((match) => match[1]!)
  expect(named.length).toBeGreaterThan(1)
  expect(named.filter((path) => !existsSync(`public${path}`))).toEqual([])
})

test('the fonts are published with their licence', () => {
  expect(readFileSync(`public${sheet.replace('letters.css', 'LICENSE.txt')}`, 'utf8')).toContain(
    'SIL OPEN FONT LICENSE',
  )
})

test('the fonts cover Latin, Cyrillic and Greek player names', () => {
  const faces = readFileSync(`public${sheet}`, 'utf8').split('@font-face')
  const ranges = (family: string) => faces.filter((face) => face.includes(`font-family: ${family};`)).join()
  for (const family of ['Roboto-Light', 'Roboto-Regular', 'Roboto-Medium']) {
    expect(ranges(family)).toContain('U+0000-00FF') // Latin
    expect(ranges(family)).toContain('U+0400-045F') // Cyrillic
    expect(ranges(family)).toContain('U+1F00-1FFF') // Greek
  }
})
