import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
import sharp from 'sharp'
import { plannedPictures } from './planned'

async function drawAll() {
for (const file of plannedPictures) {
  if (existsSync(file)) continue
  mkdirSync(dirname(file), { recursive: true })
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96"><rect width="96" height="96" rx="12" fill="#2A1F3D"/><text x="48" y="52" font-size="11" fill="#fff" text-anchor="middle">${basename(file).slice(0, 14)}</text></svg>`
  const picture = sharp(Buffer.from(svg))
  writeFileSync(file, await (file.endsWith('.jpg') ? picture.jpeg() : picture.png({ palette: true })).toBuffer())
}
}

void drawAll()
