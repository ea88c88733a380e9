import { Directory, File, Paths } from 'expo-file-system'
import { startActivityAsync } from 'expo-intent-launcher'

const MAY_READ = 1
const MOST_BYTES = 1_000_000

/** Files of the app's own folders. Nothing here throws: a full disk must not end a hand. */
export const files = {
  /** Adds text to a file below the documents folder, such as "output/api_log.txt". One that is full begins anew. */
  append(path: string, text: string) {
    try {
      const file = new File(Paths.document, ...path.split('/'))
      if (file.size > MOST_BYTES) file.delete()
      if (!file.exists) file.create({ intermediates: true })
      file.write(text, { append: true })
    } catch {
      // The log is a convenience; the request that it tells of has already been answered.
    }
  },

  /** A new version of the app comes as a package, from an address. */
  hasPackages: true,

  /** Fetches an address into the caches folder. Gives the file's place, or nothing when it failed. */
  async download(url: string, name: string, onProgress: (share: number) => void) {
    const target = new File(new Directory(Paths.cache), name)
    try {
      if (target.exists) target.delete()
      const task = File.createDownloadTask(url, target, {
        onProgress: ({ bytesWritten, totalBytes }) => onProgress(totalBytes > 0 ? bytesWritten / totalBytes : 0),
      })
      const file = await task.downloadAsync()
      return file?.uri ?? null
    } catch {
      if (target.exists) target.delete()
      return null
    }
  },

  /**
   * Opens the system's installer, which compares name and signature with the installed app and asks the player. Who comes
   * back to this app has sent it away. False when there is no installer, or no package any more.
   */
  async install(place: string) {
    const file = new File(place)
    try {
      if (!file.exists) return false
      await startActivityAsync('android.intent.action.VIEW', {
        data: file.contentUri,
        type: 'application/vnd.android.package-archive',
        flags: MAY_READ,
      })
      return true
    } catch {
      return false
    }
  },
}
