import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

const CONTENT_TYPES: Record<string, string> = {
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

/** Only allows the app's own code, because the page's storage contains the auto-login token. */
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
 * Returns the `Cross-Origin-Opener-Policy`, which isolates the app from the page that opened it. Otherwise, that page
 * could later replace the app with a fake sign-in. Windows of the desktop version are exempt, because they get their
 * content from the window that opened them. If that window is in a frame on the operator's page, the policy would
 * separate the two.
 */
const getOpenerPolicy = (url = '') =>
  /^\/desktop\/?\?module=\w/.test(url) ? 'unsafe-none' : 'same-origin-allow-popups'

/** File types to compress. Images and sounds are already compressed. */
const COMPRESSIBLE_TYPES = ['.html', '.js', '.json', '.css', '.ttf']
const brotli = promisify(brotliCompress)
const COMPRESSORS = {
  br: (plain: Buffer) => brotli(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: promisify(gzip) as (plain: Buffer) => Promise<Buffer>,
}
/**
 * Folders whose files can be cached forever, because the app requests them with a content hash (built files) or a
 * version in the URL. The avatar page loads avatars without a version, so it may show an old image after an avatar was
 * replaced.
 */
const IMMUTABLE_FOLDERS = ['/_expo/', '/assets/', '/fonts/', '/avatars/']
/** Compressed content of the files in `IMMUTABLE_FOLDERS`, by encoding and path. */
const compressedFiles = new Map<string, Buffer>()

/** Returns the best encoding that the browser accepts, or undefined to send the file uncompressed. */
function chooseEncoding(file: string, request: IncomingMessage) {
  const accepted = String(request.headers['accept-encoding'])
  if (!COMPRESSIBLE_TYPES.includes(extname(file))) return undefined
  if (/\bbr\b/.test(accepted)) return 'br'
  return /\bgzip\b/.test(accepted) ? 'gzip' : undefined
}

const AVATAR_FOLDER = join(__dirname, '../src/external_provider/poker/customer_build_config/assets/images/game/avatar')

/** Paths that return the app's page. The app decides what to show based on the path. */
const APP_PATH = /^\/(app|desktop|platform)\/?$/

/** Returns the file for a URL path, or null if the path leads outside the served folders. */
function findFile(webRoot: string, path: string) {
  if (path === '/') return join(__dirname, 'frame.html')
  if (APP_PATH.test(path)) return join(webRoot, 'index.html')
  const avatar = /^\/avatars\/(\d{1,3})\.png$/.exec(path)
  return avatar ? join(AVATAR_FOLDER, `avatar_${avatar[1]}.png`) : resolveInsideRoot(webRoot, path)
}

/** Serves the app at its paths, the app in a phone frame at "/", the avatars, and all other built files. */
export async function serveFile(webRoot: string, request: IncomingMessage, response: ServerResponse) {
  const path = decodePath((request.url ?? '/').split('?')[0] ?? '')
  const file = findFile(webRoot, path)
  const plain = file && (await readFile(file).catch(() => null))
  if (!plain) return void response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  const isImmutable = IMMUTABLE_FOLDERS.some((folder) => path.startsWith(folder))
  const encoding = chooseEncoding(file, request)
  const key = `${encoding} ${file}`
  const body = encoding ? (compressedFiles.get(key) ?? (await COMPRESSORS[encoding](plain))) : plain
  if (encoding && isImmutable) compressedFiles.set(key, body)
  response.writeHead(200, {
    'Content-Type': CONTENT_TYPES[extname(file)] ?? 'application/octet-stream',
    'Content-Length': body.length,
    'Cache-Control': isImmutable ? 'public, max-age=31536000, immutable' : 'no-cache',
    ...(encoding && { 'Content-Encoding': encoding }),
    Vary: 'Accept-Encoding',
    'X-Content-Type-Options': 'nosniff',
    ...(extname(file) === '.html' && {
      'Content-Security-Policy': PAGE_POLICY,
      'Cross-Origin-Opener-Policy': getOpenerPolicy(request.url),
    }),
  })
  response.end(request.method === 'HEAD' ? undefined : body)
}

function decodePath(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return ''
  }
}

/** Returns the file below the root folder for a URL path, or null if the path leads outside. */
function resolveInsideRoot(root: string, path: string) {
  const base = resolve(root)
  const file = resolve(base, `.${normalize(`/${path}`)}`)
  return file.startsWith(base + sep) ? file : null
}
