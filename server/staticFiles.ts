import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize, resolve, sep } from 'node:path'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.mp3': 'audio/mpeg',
}

/** The app's own page at "/app", the phone frame around it at "/", every other file as it was built. */
export async function serveFile(webRoot: string, request: IncomingMessage, response: ServerResponse) {
  const path = decoded(new URL(request.url ?? '/', 'http://localhost').pathname)
  const file =
    path === '/' ? join(__dirname, 'frame.html') : path === '/app' ? join(webRoot, 'index.html') : inside(webRoot, path)
  const body = file && (await readFile(file).catch(() => null))
  if (!body) return void response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  // Built files carry the hash of their content in their name.
  const lasting = path.startsWith('/_expo/') || path.startsWith('/assets/')
  response.writeHead(200, {
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    'Content-Length': body.length,
    'Cache-Control': lasting ? 'public, max-age=31536000, immutable' : 'no-cache',
    'X-Content-Type-Options': 'nosniff',
  })
  response.end(request.method === 'HEAD' ? undefined : body)
}

function decoded(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return ''
  }
}

/** The file below the root that a path names, or nothing when it leads out of it. */
function inside(root: string, path: string) {
  const base = resolve(root)
  const file = resolve(base, `.${normalize(`/${path}`)}`)
  return file.startsWith(base + sep) ? file : null
}
