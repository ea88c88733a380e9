import { Directory, File, Paths } from 'expo-file-system'

/** Files of the app's own folders. Nothing here throws: a full disk must not end a hand. */
export const files = {
  /** Adds text to a file below the documents folder, such as "output/api_log.txt". */
  append(path: string, text: string) {
    try {
      const file = new File(Paths.document, ...path.split('/'))
      if (!file.exists) file.create({ intermediates: true })
      file.write(text, { append: true })
    } catch {
      // The log is a convenience; the request that it tells of has already been answered.
    }
  },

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
   * Hands a package to the system's installer. Only a package with this app's own name and signature may go there,
   * and nothing on this platform can read either of an uninstalled file: so it is deleted and refused.
   */
  async install(place: string) {
    const file = new File(place)
    if (file.exists) file.delete()
    return false
  },
}
