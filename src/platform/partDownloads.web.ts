import 'expo' // defines `__loadBundleAsync`

const browser = globalThis as unknown as { __loadBundleAsync: (path: string) => Promise<void> }
const download = browser.__loadBundleAsync
/** How often each part of the app has been downloaded, by path. */
const downloadCounts = new Map<string, number>()

/**
 * Downloads a part of the app again if it is still missing after a download. Expo and the browser remember successful
 * responses, even a proxy's web page, so each further attempt needs its own URL. In development, Expo detects such
 * responses, and the paths already have a query.
 */
if (!__DEV__)
  browser.__loadBundleAsync = async (path) => {
    const count = downloadCounts.get(path) ?? 0
    await download(count ? `${path}?attempt=${count}` : path)
    downloadCounts.set(path, count + 1)
  }
