import { buildWeb } from './webBuild'

/** Builds the browser release. Unlike a local build, the release connects only to the operator's hosts. */
async function main() {
  process.env.EXPO_PUBLIC_BUILD_KIND = 'release'
  if (!(await buildWeb())) process.exit(1)
  console.log(`
dist/ contains the release, until the next "npm start" replaces it with a local build. The web server has to:
- Serve index.html at /desktop too, and always with the header Cache-Control: no-cache.
- Send index.html with Cross-Origin-Opener-Policy: same-origin-allow-popups, or another site that opens the app could
  redirect its window. Not at /desktop?module=..., though: these are the windows that the app opens itself.
- Keep the files of the previous release for some days: open pages still load them.

If the configuration or the agent API has another host, that host must allow cross-origin requests from the page with
the headers Authorization, Content-Type, Cache-Control, Pragma and Expires.`)
}

void main()
