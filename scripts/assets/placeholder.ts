import { basename } from 'node:path'
import { picture } from './render'

/** Stands in for a picture that is still to be drawn, and says which one. */
export function placeholder(file: string) {
  const label = basename(file).replace(/\.\w+$/, '').slice(0, 16)
  return picture(
    96,
    96,
    `<rect width="96" height="96" rx="12" fill="#2A1F3D"/><text x="48" y="52" font-size="11" fill="#fff" text-anchor="middle">${label}</text>`,
  )
}
