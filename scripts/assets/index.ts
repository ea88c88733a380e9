import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { drawAnimations } from './animations'
import { pictures } from './pictures'
import { placeholder } from './placeholder'
import { plannedPictures } from './planned'
import { render, type Picture } from './render'
import { drawSounds } from './sounds'

const POKER = 'src/external_provider/poker/customer_build_config'

/** A file that would stay the same is left alone, so that a second run changes nothing. */
function write(file: string, bytes: Buffer) {
  if (existsSync(file) && readFileSync(file).equals(bytes)) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, bytes)
  console.log(`${file}  ${(bytes.length / 1024).toFixed(1)} KB`)
}

async function draw(file: string, picture: Picture) {
  write(file, await render(picture, file.slice(file.lastIndexOf('.') + 1)))
}

async function main() {
  const wanted = process.argv[2] ?? ''
  const finished = Object.entries(pictures).filter(([file]) => file.includes(wanted))
  while (finished.length) await Promise.all(finished.splice(0, 16).map(([file, make]) => draw(file, make())))
  for (const file of plannedPictures) if (!existsSync(file)) await draw(file, placeholder(file))
  for (const { name, bytes } of await drawSounds()) write(`${POKER}/assets/sounds/${name}.mp3`, bytes)
  for (const { name, bytes } of await drawAnimations()) write(`${POKER}/animations/${name}.json`, bytes)
}

void main()
