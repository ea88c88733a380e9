// Lays the letters where the page finds them; the phone has its own in the app. Plain Node, like the install before it.
import { copyFileSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'

const PACKAGE = 'node_modules/@fontsource/roboto'
const FAMILIES = { 300: 'Roboto-Light', 400: 'Roboto-Regular', 500: 'Roboto-Medium' }
/** The package's signs and pictographs stay away: the player's system has them, the latter in colour. */
const ALPHABETS = ['cyrillic-ext', 'cyrillic', 'greek-ext', 'greek', 'vietnamese', 'latin-ext', 'latin']

/** One alphabet in one weight: the browser fetches it with the first text that has a letter of it. */
function faceOf(alphabet, weight, sheet) {
  const start = sheet.indexOf(`/* roboto-${alphabet}-${weight}-normal */`)
  const range = /unicode-range: [^;]+;/.exec(sheet.slice(start))?.[0]
  if (start < 0 || !range) throw new Error(`The letters' package has no ${alphabet} in weight ${weight}`)
  return `@font-face {
  font-family: ${FAMILIES[weight]};
  src: url(${alphabet}-${weight}.woff2) format('woff2');
  font-display: swap;
  ${range}
}`
}

export function layLetters() {
  const { version } = JSON.parse(readFileSync(`${PACKAGE}/package.json`, 'utf8'))
  // Browsers keep these files for a year: another version needs another address.
  const folder = `public/fonts/${version}`
  const licence = `${folder}/LICENSE.txt`
  // It comes last: all is there.
  if (existsSync(licence)) return
  rmSync('public/fonts', { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  const faces = Object.keys(FAMILIES).flatMap((weight) => {
    const known = readFileSync(`${PACKAGE}/${weight}.css`, 'utf8')
    return ALPHABETS.map((alphabet) => {
      copyFileSync(
        `${PACKAGE}/files/roboto-${alphabet}-${weight}-normal.woff2`,
        `${folder}/${alphabet}-${weight}.woff2`,
      )
      return faceOf(alphabet, weight, known)
    })
  })
  writeFileSync(`${folder}/letters.css`, faces.join('\n'))
  copyFileSync(`${PACKAGE}/LICENSE`, licence)
}
