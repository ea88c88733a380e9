import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { drawAnimations } from './animations'
import { drawGestures } from './gestures'
import { pictures } from './pictures'
import { render } from './render'
import { makeSounds } from './sounds'
import { drawStrips } from './strips'

const POKER = 'src/external_provider/poker/customer_build_config'

/** A file that would stay the same is left alone, so that a second run changes nothing. */
function write(file: string, bytes: Buffer) {
  if (existsSync(file) && readFileSync(file).equals(bytes)) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, bytes)
  console.log(`${file}  ${(bytes.length / 1024).toFixed(1)} KB`)
}

async function main() {
  const open = Object.entries(pictures)
  const draw = async () => {
    for (let next = open.pop(); next; next = open.pop()) {
      const [file, make] = next
      write(file, await render(make(), file.slice(file.lastIndexOf('.') + 1)))
    }
  }
  await Promise.all([draw(), draw(), draw(), draw()])
  for (const { name, bytes } of await makeSounds()) write(`${POKER}/assets/sounds/${name}.mp3`, bytes)
  for (const { name, bytes } of await drawAnimations()) write(`${POKER}/animations/${name}.json`, bytes)
  for (const { file, bytes } of await drawGestures()) write(`${POKER}/${file}`, bytes)
}

void (process.argv[2] === 'strips' ? drawStrips(`${POKER}/animations`) : main())
