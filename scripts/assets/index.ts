/*
 * Produces the generated asset files and writes those whose bytes differ from what is on disk.
 * Pictures come first, drawn by four loops that share one list, and the vector decks, sounds,
 * animations and reactions follow one after another. With the argument `strips` it runs the
 * preview sheets on the animations folder instead and generates nothing else.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { createAnimationFiles } from './animations'
import { createReactions } from './reactions'
import { pictures } from './pictures'
import { renderPicture } from './render'
import { createSounds } from './sounds'
import { createVectorDecks } from './vectorDecks'
import { writePreviewSheets } from './previewSheets'

const POKER_FOLDER = 'src/external_provider/poker/customer_build_config'

/** Writes a file only if its content has changed, so that a second run changes nothing. */
function writeIfChanged(file: string, bytes: Buffer) {
  if (existsSync(file) && readFileSync(file).equals(bytes)) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, bytes)
  console.log(`${file}  ${(bytes.length / 1024).toFixed(1)} KB`)
}

async function generateAssets() {
  const remaining = Object.entries(pictures)
  const writeRemainingPictures = async () => {
    // The four loops share `remaining`. `pop()` runs without an await in between, so no two loops
    // take the same picture, and each loop ends when the list is empty.
    for (let next = remaining.pop(); next; next = remaining.pop()) {
      const [file, createPicture] = next
      // The extension selects the format: `main_bg.jpg` passes `jpg`.
      writeIfChanged(file, await renderPicture(createPicture(), file.slice(file.lastIndexOf('.') + 1)))
    }
  }
  await Promise.all([
    writeRemainingPictures(),
    writeRemainingPictures(),
    writeRemainingPictures(),
    writeRemainingPictures(),
  ])
  for (const { file, bytes } of createVectorDecks()) writeIfChanged(`${POKER_FOLDER}/${file}`, bytes)
  for (const { name, bytes } of await createSounds()) writeIfChanged(`${POKER_FOLDER}/assets/sounds/${name}.mp3`, bytes)
  for (const { name, bytes } of await createAnimationFiles())
    writeIfChanged(`${POKER_FOLDER}/animations/${name}.json`, bytes)
  for (const { file, bytes } of await createReactions()) writeIfChanged(`${POKER_FOLDER}/${file}`, bytes)
}

void (process.argv[2] === 'strips' ? writePreviewSheets(`${POKER_FOLDER}/animations`) : generateAssets())
