import { Directory, File, Paths } from 'expo-file-system'
import { startActivityAsync } from 'expo-intent-launcher'

const FLAG_GRANT_READ_URI_PERMISSION = 1
const MAX_FILE_BYTES = 1_000_000

/** Files in the app's own folders. These functions never throw, because a full disk must not interrupt a hand. */
export const files = {
  /**
   * Appends text to a file in the documents folder, such as "output/api_log.txt". A file above 1 MB is emptied first.
   */
  append(path: string, text: string) {
    try {
      const file = new File(Paths.document, ...path.split('/'))
      if (file.size > MAX_FILE_BYTES) file.delete()
      if (!file.exists) file.create({ intermediates: true })
      file.write(text, { append: true })
    } catch {
      // The log file is optional, so ignore the error.
    }
  },

  /** Whether an update is a package to download. In a browser, reloading the page is enough. */
  hasPackages: true,

  /** Downloads a file to the cache folder. Returns its URI, or null if that failed. */
  async download(url: string, fileName: string, onProgress: (progress: number) => void) {
    const target = new File(new Directory(Paths.cache), fileName)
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
   * Opens the system's installer, which compares the package's name and signature with those of the installed app and
   * asks the player to confirm. Returns true if the player dismisses the installer and comes back to this app. Returns
   * false if there is no installer or the package no longer exists.
   */
  async install(uri: string) {
    const file = new File(uri)
    try {
      if (!file.exists) return false
      await startActivityAsync('android.intent.action.VIEW', {
        data: file.contentUri,
        type: 'application/vnd.android.package-archive',
        flags: FLAG_GRANT_READ_URI_PERMISSION,
      })
      return true
    } catch {
      return false
    }
  },
}
