import { buildWeb } from './webBuild'

/** Builds the browser's release, which knows only the operator's hosts. */
async function main() {
  process.env.EXPO_PUBLIC_BUILD_KIND = 'release'
  if (!(await buildWeb())) process.exit(1)
  console.log(`
dist/ holds the release, until the next "npm start" puts a build for home there. On the host of the page:
- index.html answers at /desktop too, and no browser may keep it (Cache-Control: no-cache).
- It needs the header Cross-Origin-Opener-Policy: same-origin-allow-popups, or a foreign page that has opened it could lead
  its window elsewhere; but not at /desktop?module=..., where the app opens windows of its own.
- The files of the last release stay for some days: open pages still fetch them.
- Configuration and agent API, if they have other hosts, must let the page in, with the headers Authorization,
  Content-Type, Cache-Control, Pragma and Expires.`)
}

void main()
