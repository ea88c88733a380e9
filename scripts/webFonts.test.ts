import { existsSync, readFileSync } from 'node:fs'

const page = readFileSync('public/index.html', 'utf8')
const stylesheet = /\/fonts\/[^"]+\.css/.exec(page)![0]

test('every font stylesheet that the pages link to exists', () => {
  const pages = page + readFileSync('server/pages/html.ts', 'utf8')
  const linkedPaths = [...pages.matchAll(/href="(\/fonts\/[^"]+)"/g)].map((match) => match[1]!)
  expect(linkedPaths.length).toBeGreaterThan(1)
  expect(linkedPaths.filter((path) => !existsSync(`public${path}`))).toEqual([])
})

test('the fonts are published with their licence', () => {
  expect(readFileSync(`public${stylesheet.replace('letters.css', 'LICENSE.txt')}`, 'utf8')).toContain(
    'SIL OPEN FONT LICENSE',
  )
})

test('the fonts cover Latin, Cyrillic and Greek player names', () => {
  const fontFaces = readFileSync(`public${stylesheet}`, 'utf8').split('@font-face')
  const getUnicodeRanges = (family: string) =>
    fontFaces.filter((face) => face.includes(`font-family: ${family};`)).join()
  for (const family of ['Roboto-Light', 'Roboto-Regular', 'Roboto-Medium']) {
    expect(getUnicodeRanges(family)).toContain('U+0000-00FF') // Latin
    expect(getUnicodeRanges(family)).toContain('U+0400-045F') // Cyrillic
    expect(getUnicodeRanges(family)).toContain('U+1F00-1FFF') // Greek
  }
})
