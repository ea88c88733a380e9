// Copies the web fonts into `public/`; the phone app has its own fonts. Uses only Node's built-in modules, because
// `install.mjs` imports this file.
import { copyFileSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'

const PACKAGE = 'node_modules/@fontsource/roboto'
const FAMILIES = { 300: 'Roboto-Light', 400: 'Roboto-Regular', 500: 'Roboto-Medium' }
/**
 * The package's symbols are left out, because every system has its own, and the system's emoji even have colours.
 */
const ALPHABETS = ['cyrillic-ext', 'cyrillic', 'greek-ext', 'greek', 'vietnamese', 'latin-ext', 'latin']

/**
 * Returns the `@font-face` rule for one alphabet and weight. Browsers download a font file only when a text needs its
 * characters.
 */
function createFontFace(alphabet, weight, stylesheet) {
  const start = stylesheet.indexOf(`/* roboto-${alphabet}-${weight}-normal */`)
  const range = /unicode-range: [^;]+;/.exec(stylesheet.slice(start))?.[0]
  if (start < 0 || !range) throw new Error(`The font package has no ${alphabet} in weight ${weight}`)
  return `@font-face {
  font-family: ${FAMILIES[weight]};
  src: url(${alphabet}-${weight}.woff2) format('woff2');
  font-display: swap;
  ${range}
}`
}

export function copyWebFonts() {
  const { version } = JSON.parse(readFileSync(`${PACKAGE}/package.json`, 'utf8'))
  // Browsers cache these files for a year, so each version needs its own URL.
  const folder = `public/fonts/${version}`
  const licence = `${folder}/LICENSE.txt`
  // The licence is copied last, so if it exists, all other files exist too.
  if (existsSync(licence)) return
  rmSync('public/fonts', { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  const faces = Object.keys(FAMILIES).flatMap((weight) => {
    const stylesheet = readFileSync(`${PACKAGE}/${weight}.css`, 'utf8')
    return ALPHABETS.map((alphabet) => {
      copyFileSync(
        `${PACKAGE}/files/roboto-${alphabet}-${weight}-normal.woff2`,
        `${folder}/${alphabet}-${weight}.woff2`,
      )
      return createFontFace(alphabet, weight, stylesheet)
    })
  })
  writeFileSync(`${folder}/letters.css`, faces.join('\n'))
  copyFileSync(`${PACKAGE}/LICENSE`, licence)
}
