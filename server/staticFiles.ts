import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
}

/** The token of the next start lies in the page's storage: nothing but our own code may run beside it. */
const PAGE_POLICY = [
  "default-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "img-src 'self' data: blob:",
  "media-src 'self' data: blob:",
  "connect-src 'self' ws: wss:",
  "object-src 'none'",
  "base-uri 'none'",
].join('; ')

/**
 * A foreign page that has opened the app could lead its window to a false sign-in later. The windows that the app opens at a
 * desk need their opener, and that may stand in a frame of the operator's page: the browser would part them as well.
 */
const openerPolicy = (url = '') => (/^\/desktop\/?\?module=\w/.test(url) ? 'unsafe-none' : 'same-origin-allow-popups')

/** Pictures and sounds are packed already. */
const PACKABLE = ['.html', '.js', '.json', '.css', '.ttf']
const brotli = promisify(brotliCompress)
const PACKERS = {
  br: (plain: Buffer) => brotli(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: promisify(gzip) as (plain: Buffer) => Promise<Buffer>,
}
/** Built files carry the hash of their content in their path, letters and avatars their version. */
const LASTING = ['/_expo/', '/assets/', '/fonts/', '/avatars/']
/** Lasting files by packing and path. */
const packed = new Map<string, Buffer>()

/** The smaller form, if the browser reads it. */
function packingFor(file: string, request: IncomingMessage) {
  const accepted = String(request.headers['accept-encoding'])
  if (!PACKABLE.includes(extname(file))) return undefined
  if (/\bbr\b/.test(accepted)) return 'br'
  return /\bgzip\b/.test(accepted) ? 'gzip' : undefined
}

const AVATARS = join(__dirname, '../src/external_provider/poker/customer_build_config/assets/images/game/avatar')

/** The app decides by its address what it shows. */
const APP_PATH = /^\/(app|desktop|platform)\/?$/

/** What a path of the page stands for; nothing when it leads out of the folders that are served. */
function fileOf(webRoot: string, path: string) {
  if (path === '/') return join(__dirname, 'frame.html')
  if (APP_PATH.test(path)) return join(webRoot, 'index.html')
  const avatar = /^\/avatars\/(\d{1,3})\.png$/.exec(path)
  return avatar ? join(AVATARS, `avatar_${avatar[1]}.png`) : inside(webRoot, path)
}

/** The app's own page at its paths, the phone frame around it at "/", the avatars, every other file as it was built. */
export async function serveFile(webRoot: string, request: IncomingMessage, response: ServerResponse) {
  const path = decoded((request.url ?? '/').split('?')[0] ?? '')
  const file = fileOf(webRoot, path)
  const plain = file && (await readFile(file).catch(() => null))
  if (!plain) return void response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  const lasting = LASTING.some((folder) => path.startsWith(folder))
  const packing = packingFor(file, request)
  const key = `${packing} ${file}`
  const body = packing ? (packed.get(key) ?? (await PACKERS[packing](plain))) : plain
  if (packing && lasting) packed.set(key, body)
  response.writeHead(200, {
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    'Content-Length': body.length,
    'Cache-Control': lasting ? 'public, max-age=31536000, immutable' : 'no-cache',
    ...(packing && { 'Content-Encoding': packing }),
    Vary: 'Accept-Encoding',
    'X-Content-Type-Options': 'nosniff',
    ...(extname(file) === '.html' && {
      'Content-Security-Policy': PAGE_POLICY,
      'Cross-Origin-Opener-Policy': openerPolicy(request.url),
    }),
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
